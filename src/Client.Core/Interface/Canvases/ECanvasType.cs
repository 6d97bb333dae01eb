namespace Ostrel.Client.Interface;

/// <summary>The layers of the interface. <see cref="CanvasFactory"/> knows what lies above what.</summary>
public enum ECanvasType
{
    /// <summary>A scene's own interface. It is built with the scene, never made on demand.</summary>
    Main = 0,
    Shop = 1,
    UserMenuWindow = 2,
    ModalWindow = 3,
    /// <summary>In spite of its name it lies below <see cref="ModalWindow"/>.</summary>
    ModalWindowHigh = 4,
    MessageBox = 5,
    AirMessage = 6,
    Helper = 7,
    Hint = 8,
    ScenePreloader = 9,
    WebPortal = 10,
    TutorialHigh = 11,
    BlockScreen = 12,
    DailyChestsModalDialog = 13,
    HelperArrow = 14,
}
