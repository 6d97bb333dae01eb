namespace Ostrel.Server;

public static class CharacterOfPlayer
{
    private sealed class Played
    {
        public Character? Character { get; set; }
    }

    extension(Player player)
    {
        /// <summary>The hero that somebody plays. Everybody in the world has one; guests have none.</summary>
        public Character Character
        {
            get => player.Get<Played>().Character ?? throw new InvalidOperationException($"{player} plays nobody");
            internal set => player.Get<Played>().Character = value;
        }
    }
}
