using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Sends the hero to a cell.</summary>
public sealed class CombatMoveRequest(int round, OffsetCoord to)
    : BaseRequest(COMBAT_MOVE_REQUEST, new CombatMoveRequestMessage(round, to.serverX, to.serverY));

/// <summary>Tells the server that the player is done with this phase.</summary>
public sealed class EndRoundRequest(int round) : BaseRequest(END_TURN_REQUEST, new SingleIntMessage(round));

/// <summary>Tells the server that the player has seen all that has happened in this phase.</summary>
public sealed class EndCombatAnimationRequest(int round) : BaseRequest(END_COMBAT_ANIMATION_REQUEST, new SingleIntMessage(round));

/// <summary>Blows, blocks, or a spell that takes the place of a blow.</summary>
public sealed class CombatRequest(int round) : BaseRequest(COMBAT_REQUEST)
{
    // The numbers of hands are others than in the scripts of fights.
    private const int Spell = 1, RightHand = 3, LeftHand = 4;

    private readonly CombatRequestMessage _message = new(round);

    public bool IsEmpty => _message.Kicks.Count == 0;

    public override object GenerateMessage() => _message;

    public void SetBlocks(BlocksMessage blocks) => _message.Blocks = blocks;

    public void AddKick(Hand hand, int target, TargetBody body) => _message.Kicks.Add(new(hand == Hand.Right ? RightHand : LeftHand, target) { TargetBody = (int)body });

    /// <summary>As it comes from the panel of blows and blocks, which doesn't know the target; null for a hand that doesn't strike.</summary>
    public void AddKick(KickMessage? kick, int target)
    {
        if (kick is null) return;
        kick.Target = target;
        _message.Kicks.Add(kick);
    }

    public void AddSpell(int target, int spellId) => _message.Kicks.Add(new(Spell, target) { SpellId = spellId });
}

/// <summary>Asks for the lasting effects on a fighter, to show their icons.</summary>
public sealed class GetStateGroupsOnUserRequest(int userId) : BaseRequest(GET_STATE_GROUPS_ON_USER_REQUEST, new SingleIntMessage(userId));

/// <summary>What they do, and how long.</summary>
public sealed class UserEnchantmentsRequest(int userId) : BaseRequest(USER_ENCHANTMENTS_REQUEST, new SingleSignIntMessage(userId));
