namespace Ostrel.Engine.Space;

public enum ParameterKind : byte
{
    Number,
    /// <summary>Stays as it is set.</summary>
    Switch,
    /// <summary>Goes out by itself as soon as the state that it leads to is entered.</summary>
    Trigger,
}

public enum Comparison : byte { Is, IsNot }

public readonly record struct AnimatorParameter(string Name, ParameterKind Kind);

/// <summary>A state plays one clip; several states may share it.</summary>
/// <param name="Tag">What the state means to others: a body in a state "idle" is ready for something new.</param>
public readonly record struct AnimatorState(string Name, string Clip, string Tag = "", float Speed = 1);

/// <summary>What a parameter must be; a switch or trigger that is on counts as 1.</summary>
public readonly record struct AnimatorCondition(string Parameter, Comparison Comparison, int Value);

/// <summary>A way from some states to another. It is taken as soon as all conditions hold, or, with <paramref name="AtEnd"/>, not before the clip is over.</summary>
/// <param name="Fade">Seconds in which one movement passes into the other.</param>
public sealed record AnimatorChange(string[] From, string To, float Fade, bool AtEnd, AnimatorCondition[] When);

/// <summary>A small state machine. It begins in its first state; of several open ways the first is taken.</summary>
public sealed record AnimatorData(string Name, AnimatorParameter[] Parameters, AnimatorState[] States, AnimatorChange[] Changes);

public static class AnimatorFormat
{
    public static void Put(this ByteWriter to, AnimatorData animator)
    {
        to.Put(animator.Name);
        to.PutEach(animator.Parameters, p => { to.Put(p.Name); to.Put(p.Kind); });
        to.PutEach(animator.States, s => { to.Put(s.Name); to.Put(s.Clip); to.Put(s.Tag); to.Put(s.Speed); });
        to.PutEach(animator.Changes, c =>
        {
            to.PutEach(c.From, to.Put); to.Put(c.To); to.Put(c.Fade); to.Put(c.AtEnd);
            to.PutEach(c.When, w => { to.Put(w.Parameter); to.Put(w.Comparison); to.Put(w.Value); });
        });
    }

    public static AnimatorData TakeAnimator(this ByteReader from) => new(from.TakeText(),
        from.TakeEach(() => new AnimatorParameter(from.TakeText(), from.Take<ParameterKind>())),
        from.TakeEach(() => new AnimatorState(from.TakeText(), from.TakeText(), from.TakeText(), from.Take<float>())),
        from.TakeEach(() => new AnimatorChange(from.TakeEach(from.TakeText), from.TakeText(), from.Take<float>(), from.Take<bool>(),
            from.TakeEach(() => new AnimatorCondition(from.TakeText(), from.Take<Comparison>(), from.Take<int>())))));
}
