using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>What keys mean in every window.</summary>
internal static class KeyMeaning
{
    extension(InputEvent e)
    {
        public bool IsReturn => e.IsFresh(Key.Enter) || e.IsFresh(Key.PadEnter);

        public bool IsTab => e is KeyPressed { Key: Key.Tab, Modifiers: Modifiers.None or Modifiers.Shift };

        /// <summary>Where an arrow points; null for all else.</summary>
        public Vector2? Way => e is not KeyPressed { Modifiers: Modifiers.None, Key: var key } ? null : key switch
        {
            Key.Left => -Vector2.UnitX,
            Key.Right => Vector2.UnitX,
            Key.Up => Vector2.UnitY,
            Key.Down => -Vector2.UnitY,
            _ => null,
        };

        /// <summary>This key has just gone down; it isn't only held.</summary>
        public bool IsFresh(Key key) => e is KeyPressed { Repeated: false } pressed && pressed.Key == key;

        /// <summary>Which ones are held when this has happened.</summary>
        public Modifiers ModifiersAfter(Modifiers before) => e switch
        {
            KeyPressed pressed => pressed.Modifiers | ModifierOf(pressed.Key),
            KeyReleased released => before & ~ModifierOf(released.Key),
            _ => before,
        };
    }

    private static Modifiers ModifierOf(Key key) => key switch
    {
        Key.LeftShift or Key.RightShift => Modifiers.Shift,
        Key.LeftControl or Key.RightControl => Modifiers.Control,
        Key.LeftAlt or Key.RightAlt => Modifiers.Alt,
        Key.LeftSystem or Key.RightSystem => Modifiers.System,
        _ => Modifiers.None,
    };
}
