namespace Solvane.Widgets;

/// <summary>What the back key does, and how the player leaves the game.</summary>
public sealed class BaseInputController : Component
{
    private static NotificationBox? question;

    private bool isBackPressed;
    private bool isTaken;

    /// <summary>The player has said that the game may end.</summary>
    public static bool QuitConfirmation { get; private set; }

    /// <summary>Whether the player is being asked. A question goes with its scene, too.</summary>
    private static bool IsAsking => question?.IsGone() == false;

    private static bool IsLoading => CoreCanvasScene.Current?.GetState() == SceneState.Loading;

    /// <summary>Asks whether to leave. A second wish while the question is open needs no answer.</summary>
    public static void ShowConfirmQuit()
    {
        if (IsAsking || AskToQuit() is not { } box)
        {
            QuitApplication();
            return;
        }

        question = box;
        // It can also be closed from the task bar, while it is minimised or behind other programs.
        Application.ComeToFront();
        box.SetQuitDialog(true);
        box.ResultEvent += OnMessageBoxResult;
    }

    /// <summary>Leaves without a question.</summary>
    public static void QuitApplication()
    {
        QuitConfirmation = true;
        Application.Quit();
    }

    /// <summary>For buttons.</summary>
    public void AttemptQuit() => ShowConfirmQuit();

    protected override void HandleCreated()
    {
        (QuitConfirmation, question) = (false, null);
        Application.QuitRequested += WantsToQuit;
        WhenDestroyed(() => Application.QuitRequested -= WantsToQuit);
    }

    protected override void HandleFrame()
    {
        // The key also takes back what was typed, and then it has done its work.
        if (Input.Down(KeyCode.Escape))
            isBackPressed = !isTaken;
        isTaken = Selectable.Current is InputField field ? field.IsChanged : Input.IsTyping;
        if (!Input.Up(KeyCode.Escape) || !isBackPressed)
            return;
        isBackPressed = false;
        GoBack();
    }

    private static void GoBack()
    {
        if (Dropdown.Opened is { } list)
        {
            list.Close();
            return;
        }

        // Whoever closes the program during a battle is asked over it.
        if (!IsAsking && Spectacle.Watched is { } battle)
        {
            battle.OnSkipButtonPress();
            return;
        }

        IPanel? window = ActivityManager.GetCurrentPanel();
        if (window?.PreventManualClose == true)
        {
            if (IsLoading && !IsAsking)
                ShowConfirmQuit();
            return;
        }

        if (UIController.IsTutorialInProgress())
        {
            if (!IsAsking)
                ShowConfirmQuit();
            return;
        }

        if ((ActivityUtils.GetActivePanel() ?? (object?)window) is IMultiContentPanel pages && pages.HasBack() && pages.Back())
            return;
        if (!ActivityManager.Back() && HudStateManager.Get()?.PutAside() != true)
            ShowConfirmQuit();
    }

    private static NotificationBox? AskToQuit() => NotificationBox.ShowCritical(
        LanguageContext.GetText(InitLanguageDefines.quitTitleTag),
        LanguageContext.GetText(InitLanguageDefines.quitMessageTag),
        NotificationBoxStyle.Attention,
        NotificationBoxDisplayType.PopupWindow,
        NotificationButtonStyle.DefaultButtonCancel,
        NotificationButtonStyle.DefaultButtonOk);

    private static void OnMessageBoxResult(AbstractNotificationBox box, NotificationBoxResult result)
    {
        question = null;
        if (result == NotificationBoxResult.Ok)
            QuitApplication();
    }

    /// <summary>The window is being closed: in the game the player is asked first.</summary>
    private static bool WantsToQuit()
    {
        if (!QuitConfirmation && CoreCanvasScene.Current != null && !IsLoading)
            ShowConfirmQuit();
        else
            QuitConfirmation = true;
        return QuitConfirmation;
    }
}
