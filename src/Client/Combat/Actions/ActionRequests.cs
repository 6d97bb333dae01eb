using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>Uses a trick, a skill or a thing: each kind has a number of its own.</summary>
public sealed class UseQuickButtonRequest(short id, int buttonId, int round, int target, OffsetCoord? cell)
    : BaseRequest(id, new UseQuickButtonRequestMessage(buttonId, round) { Target = target, X = cell?.serverX, Y = cell?.serverY });

/// <summary>Casts a spell while walking. In the phase of blows it is one of them: see <see cref="CombatRequest"/>.</summary>
public sealed class CastSpellRequest(int spellId, int round, int target, OffsetCoord? cell) : BaseRequest(CASTSPELL_REQUEST)
{
    private const int Character = 1, Cell = 2;

    public override object GenerateMessage()
    {
        var message = new CastSpellRequestMessage(spellId, round) { Targets = [new(Character) { UserId = target }] };
        if (cell is not null) message.Targets.Add(new(Cell) { X = cell.serverX, Y = cell.serverY });
        return message;
    }
}

/// <summary>Lets the hero run after a fighter in each walk.</summary>
/// <param name="target">The fighter's id; 0 to stop.</param>
public sealed class HauntingRequest(int target) : BaseRequest(HAUNTING_REQUEST, new SingleIntMessage(target));

/// <summary>Asks what an action would do to a fighter.</summary>
public sealed class GetActionEffectDescriptionRequest(IQuickButton button, int target)
    : BaseRequest(GET_ACTION_EFFECT_DESCRIPTION_REQUEST, new GetActionEffectDescriptionRequestMessage((int)button.QuickButtonType, button.Id, target));

/// <summary>Fills up the hero's pluck for money.</summary>
public sealed class BuyExpowerInCombatRequest() : BaseRequest(BUY_EXPOWER_INCOMBAT_REQUEST);

/// <summary>Sounds the horn for another player.</summary>
public sealed class MercenaryInvitationRequest(int userId) : BaseRequest(MERCENARY_INVITATION_REQUEST, new SingleIntMessage(userId));

/// <summary>Takes back the call of the horn.</summary>
public sealed class CancelMercenaryInvitationRequest() : BaseRequest(CANCEL_MERCENARY_INVITATION_REQUEST);
