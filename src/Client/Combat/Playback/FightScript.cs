/*
 * Turns a server message into groups of playable items, nested as the message nests them, and
 * hands them to the processor. For each part, Add makes a group, asks FindHost whether it belongs
 * to another one, and has Fill and Make build its items, with the ground finding the fighters by
 * their ids. The processor sorts its groups once, after the last part.
 */
namespace Ostrel.Client.Combat;

/// <summary>Makes of the server's script what the processor plays.</summary>
public sealed class FightScript(AnimationProcessor processor, FightGround ground)
{
    /// <summary>Queues all groups of a script. They are played while the processor is run.</summary>
    public void Add(AnimationResponseMessage message, int round)
    {
        foreach (var part in message.Groups)
        {
            var group = new AnimationGroup((ActionType)part.ActionType, round, ground);
            var host = FindHost(part, group);
            // A glued group keeps only its first item, the blow, since one evasion serves both
            // blows.
            group.Items = Fill(group, host is null ? part.Items : part.Items[..1]);
            // A glued group reaches the processor only through its host.
            if (host is null) processor.AddGroup(group);
            else host.GluedGroups.Add(group);
        }
        processor.SortGroups();
    }

    /// <summary>Two blows of one monster that are evaded with one movement belong together.</summary>
    private AnimationGroup? FindHost(AnimationGroupMessage part, AnimationGroup group)
    {
        if (group.ActionType is not (ActionType.RIGHTHANDKICK or ActionType.LEFTHANDKICK)) return null;
        // Fits exactly two items: a named movement by a negative id, then an evasion. If -7
        // strikes and 12 evades, the processor looks for a host by 12 and the name of the blow.
        return part.Items is [{ SourceUserId: < 0, Animation: { } blow }, { Animation: AnimationItem.EVADE } evasion]
            ? processor.FindGroupForGlue(group, evasion.TargetUserId, blow) : null;
    }

    private List<AnimationItem> Fill(AnimationGroup group, IReadOnlyList<AnimationItemMessage> messages)
    {
        var items = new List<AnimationItem>();
        foreach (var message in messages)
        {
            // Nested items pass here too, so fighters named only deeper down are also involved.
            group.Involve(message.SourceUserId);
            group.Involve(message.TargetUserId);
            var item = Make(group, message);
            item.Items.AddRange(Fill(group, message.Items));
            items.Add(item);
        }
        return items;
    }

    private AnimationItem Make(AnimationGroup group, AnimationItemMessage message)
    {
        // Fewer than two additional targets become null, and KickAnimationItem then falls back to
        // Target.
        var step = new AnimationStep(group, message.SourceUserId, message.TargetUserId)
        {
            Source = ground.Find(message.SourceUserId), Target = ground.Find(message.TargetUserId),
            AdditionalTargets = message.AdditionalTargets.Count < 2 ? null : [.. message.AdditionalTargets.Select(ground.Find)],
            Type = (AnimationItemType)message.Type, Animation = message.Animation, Value = message.Value,
            VisualEffect = (EAnimationVisualEffect?)message.VisualEffect, SubId = message.VisualEffectSubId ?? 0, IgnoreByPlayAnimation = message.IgnoreByPlayAnimation ?? false,
        };
        // The arm for "effect" must stand before the general one, which would otherwise take its
        // steps.
        return step.Type switch
        {
            AnimationItemType.SOURCE_USER_CHANGE_STANCE => new KickAnimationItem(step),
            AnimationItemType.CHANGE_INDICATOR => new ChangeLifeAnimationItem(step),
            AnimationItemType.EFFECT or AnimationItemType.TARGET_USER_CHANGE_STANCE when step.Animation == "effect" => new ThingEffectAnimationItem(step),
            AnimationItemType.EFFECT or AnimationItemType.TARGET_USER_CHANGE_STANCE => new SimpleAnimationItem(step),
            _ => new(step),
        };
    }
}
