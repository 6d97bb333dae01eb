namespace Ostrel.Client.World;

/// <summary>On the name of a button's key: while the player writes, his keys are letters.</summary>
public sealed class HiddenWhileWriting : Component
{
    protected override void OnUpdate() => Object.Need<Group>().Opacity = Stage.Optional<PointerSystem>()?.Keys.Writing is null ? 1 : 0;
}
