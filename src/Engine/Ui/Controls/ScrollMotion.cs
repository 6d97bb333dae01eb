namespace Ostrel.Engine.Ui;

/// <summary>How scrolled content moves by itself on one axis: after the wheel, after a fling, and back from beyond its end.</summary>
internal struct ScrollMotion
{
    private float _speed, _ahead, _last;

    public readonly bool Rests(float at, float room) => _speed == 0 && _ahead == 0 && at >= 0 && at <= room;

    /// <summary>Adds a stretch that is run through softly, as far as there is something to see.</summary>
    public void Push(float by, float at, float room)
    {
        _speed = 0;
        _ahead = Math.Clamp(at + _ahead + by, 0, room) - at;
    }

    public void Hold(float at) => _last = at;

    /// <summary>Learns its speed from the hand that drags it.</summary>
    public void Follow(float at, float seconds)
    {
        _speed += ((at - _last) / seconds - _speed) * (1 - MathF.Exp(-15 * seconds));
        _last = at;
    }

    public float Glide(float at, float room, float seconds)
    {
        var step = Math.Abs(_ahead) < 0.5f ? _ahead : _ahead * (1 - MathF.Exp(-18 * seconds));
        _ahead -= step;
        at += step + _speed * seconds;
        _speed = Math.Abs(_speed) < 5 ? 0 : _speed * MathF.Exp(-2 * seconds);
        var inside = Math.Clamp(at, 0, room);
        if (at == inside) return at;
        _speed *= MathF.Exp(-20 * seconds);
        return Math.Abs(at - inside) < 0.3f && _speed == 0 ? inside : inside + (at - inside) * MathF.Exp(-12 * seconds);
    }

    /// <summary>Beyond its end content follows the hand less and less.</summary>
    public static float Stretch(float to, float room, float view)
    {
        var inside = Math.Clamp(to, 0, room);
        var over = Math.Abs(to - inside);
        if (over == 0 || room <= 0 || view <= 0) return inside;
        return inside + Math.Sign(to - inside) * (1 - 1 / (over * 0.55f / view + 1)) * view;
    }
}
