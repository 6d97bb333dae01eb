namespace Ostrel.Client;

/// <summary>Switches scenes. What has to happen before each switch is in <see cref="CleanUps.BeforeScene"/>.</summary>
public sealed class SceneWorkFlow
{
    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public CleanUps CleanUps { get; init; } = null!;

    /// <summary>From the request for a scene until it stands.</summary>
    public bool IsSceneLoadingInProcess { get; private set; }

    /// <summary>
    /// Asks for a scene; it comes at the end of the frame. The fatal-error scene is not loaded again while it is shown.
    /// </summary>
    public void LoadScene(ETarvoScene scene)
    {
        IsSceneLoadingInProcess = true;
        CleanUps.BeforeScene.Run();
        if (scene == ETarvoScene.FatalError && IsCurrentScene(scene)) return;
        CleanUps.BeforeOtherScene.Run();
        Stage.LoadScene(GetSceneName(scene));
    }

    public void SceneLoaded() => IsSceneLoadingInProcess = false;

    /// <summary>Whether a feature has said how this scene is built.</summary>
    public bool HasScene(ETarvoScene scene) => Stage.HasScene(GetSceneName(scene));

    /// <summary>True for all ids that share the present scene's name.</summary>
    public bool IsCurrentScene(ETarvoScene scene) => Stage.SceneName == GetSceneName(scene);

    public static string GetSceneName(ETarvoScene scene) => scene switch
    {
        ETarvoScene.Boot => "BootScene",
        ETarvoScene.Launch => "LaunchScene_Mobile",
        ETarvoScene.StaticLocation or ETarvoScene.ClanList or ETarvoScene.Mine or ETarvoScene.ArtWorkshop or ETarvoScene.Assassinations =>
            "StaticLocationScene",
        ETarvoScene.ChaoticAnnounceLocation => "ChaoticAnnounceLocationScene",
        ETarvoScene.ChaoticWait => "ChaoticWaitScene",
        ETarvoScene.CombatLocation => "CombatLocationScene",
        ETarvoScene.CreateCharacter => "CreateCharacterScene",
        ETarvoScene.GlobalMapLocation => "GlobalMapLocation",
        ETarvoScene.FatalError => "FatalErrorScene",
        ETarvoScene.QuestAnnounceLocation => "QuestAnnounceLocationScene",
        ETarvoScene.QuestCombatWait => "QuestCombatWaitScene",
        ETarvoScene.TeamAnnounceLocation => "TeamAnnounceLocationScene",
        _ => throw new ArgumentOutOfRangeException(nameof(scene)),
    };
}

public static class SceneDeclaration
{
    /// <summary>Tells how a scene is built: <c>stage.AddScene(ETarvoScene.Launch, LaunchScene.Build)</c>. The place for it is <see cref="IFeature.Boot"/>.</summary>
    public static void AddScene(this Stage stage, ETarvoScene scene, Action<Stage> build) =>
        stage.AddScene(SceneWorkFlow.GetSceneName(scene), build);
}
