using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Client.Social;

/// <summary>
/// Where a call stands: above the chat's button, but neither before Iskra nor on something to which a newcomer is led, and over what a fighter
/// is about to do. Over a window it lies in the corner, where the least is read.
/// </summary>
public sealed class ChatCallPlace : Component
{
    internal const float Width = 372, Left = 18;

    private const float BesideIskra = Left + 346, OverQuestion = 8;

    private (bool IsOverWindow, float Above) _room;
    private Vector2? _pointedAt;
    private float _bottom, _rise;

    private CanvasTransform Plate => Object.Children[0].Rect();

    /// <summary>The upper edge of what asks a fighter whether he means a blow or trick; 0 without it.</summary>
    private float TopOfQuestion => Stage.Location<CombatLocationView>()?.Interface.ConfirmActionDialog is { Object.Active: true } question
        ? Object.Rect().FromWorld(question.Rect().ToWorld(question.Rect().Size)).Y + OverQuestion : 0;

    /// <summary>Steps aside for something at which a newcomer is led.</summary>
    public void StandClearOf(Vector2 pixel)
    {
        _pointedAt = Object.Rect().FromWorld(pixel);
        if (Covers(Plate.AnchoredPosition.X)) MakeRoom();
    }

    /// <summary>To where the plate has been put.</summary>
    internal void ComeUp()
    {
        const float way = 24, seconds = 0.35f;
        this.Resolve<HelperFactory>().LeadingChanged += MakeRoom;
        _bottom = Plate.AnchoredPosition.Y;
        Object.Count(-way, 0, seconds, rise =>
        {
            _rise = rise;
            MakeRoom();
        }).With(Ease.Spring);
    }

    protected override void OnUpdate()
    {
        var room = (this.Resolve<OpenNow>().IsDialogOpen, TopOfQuestion);
        if (room == _room) return;
        _room = room;
        MakeRoom();
    }

    protected override void OnDestroyed() => this.Resolve<HelperFactory>().LeadingChanged -= MakeRoom;

    private void MakeRoom()
    {
        var right = Object.Rect().Width - Width - Left;
        float? iskra = Stage.Find<HelperSmall>() is { Object.IsEnding: false } helper ? helper.IsRight ? right : Left : null;
        var left = _room.IsOverWindow ? Left : new[] { Left, BesideIskra, right }.FirstOrDefault(place => place != iskra && !Covers(place), BesideIskra);
        Plate.AnchoredPosition = new(left, (_room.IsOverWindow ? Left : MathF.Max(_bottom, _room.Above)) + _rise);
    }

    private bool Covers(float left)
    {
        const float above = 100, aside = 60; // the upper end of a house, and half the name of a place
        return _pointedAt is { } point && point.X > left - aside && point.X < left + Width + aside && point.Y < _bottom + Plate.Height + above;
    }
}
