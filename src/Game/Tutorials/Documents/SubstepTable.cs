using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;
using static Solvane.Game.Tutorials.GuidedAction;

namespace Solvane.Game.Tutorials;

/// <summary>
/// What each kind of substep does in this game. Kinds that are missing here are about things that the game does not
/// have; the design tool refuses them.
/// </summary>
public static partial class SubstepTable
{
    /// <summary>What rewards are taken with, in whichever window shows them.</summary>
    private static readonly string[] claimButtons = ["collectButton", "claimButton", "okButton", "okayButton", "continueButton"];

    private static TutorialClientFactory factory = null!;

    public static void Register(TutorialClientFactory made)
    {
        factory = made;
        factory.SetActionConstructor<TutorialDialogueSubstepClient>((tutorial, step) => new DialogueAction(tutorial, step));
        factory.SetActionConstructor<TutorialTooltipSubstepClient>((tutorial, step) => new TooltipAction(tutorial, step));
        factory.SetActionConstructor<DailyRewardsTooltipSubstepClient>((tutorial, step) => new TooltipAction(tutorial, step));
        factory.SetActionConstructor<BranchingStepClient>((tutorial, step) => new BranchAction(tutorial, step));

        Press<PressWindowButtonSubstepClient>(one => FindButton(one.button));
        Press<PressRewardPanelClaimSubstepClient>(_ => claimButtons.Select(FindButton).FirstOrDefault(button => button != null));
        Lead<SelectHudButtonSubstepClient>(one => IsOpen(one.button), (one, _) => PointAtHud(one.button));
        Await<AwaitPanelEndSubstepClient>(_ => OpenWindow == null);
        Do<CloseActiveWindowSubstepClient>(one => CloseWindow(!one.instant));
        Do<LoadSceneSubstepClient>(one => ShowView(one.scene), one => HudStateManager.GetHudState().ToString() == one.scene);
        Do<PlayTutorialAnimationSubstepClient>(one => PlayEffect(one.animation_name));
        Do<PlayTutorialExplosionSubstepClient>(_ => Run(CityAttackController.GetCityAttackController(), city => city.StartAttack()));

        RegisterCity();
        RegisterWork();
        RegisterHeroes();
        RegisterHud();
        RegisterWorld();
    }

    /// <summary>Has the player press a button.</summary>
    private static void Press<T>(Func<T, Button?> find, Func<T, TutorialDialogueMessageClient?>? message = null)
        where T : TutorialSubstepClient => Add<T>((tutorial, step, one) =>
            new SubstepAction(tutorial, step) { Point = complete => PointAt(find(one), complete, message?.Invoke(one)) });

    /// <summary>Points at one thing after the other until the player is there.</summary>
    private static void Lead<T>(Func<T, bool> isDone, Func<T, Action, bool> point)
        where T : TutorialSubstepClient => Add<T>((tutorial, step, one) =>
            new SubstepAction(tutorial, step) { IsDone = () => isDone(one), Point = complete => point(one, complete) });

    /// <summary>The guide does it herself.</summary>
    private static void Do<T>(Func<T, bool> act, Func<T, bool>? isDone = null)
        where T : TutorialSubstepClient => Add<T>((tutorial, step, one) =>
            new SubstepAction(tutorial, step) { Begin = () => act(one), IsDone = isDone == null ? null : () => isDone(one) });

    /// <summary>Leaves the player alone until it has come about.</summary>
    private static void Await<T>(Func<T, bool> isDone)
        where T : TutorialSubstepClient =>
            Add<T>((tutorial, step, one) => new SubstepAction(tutorial, step) { IsDone = () => isDone(one) });

    private static void Add<T>(Func<ClientTutorial, ClientTutorialMoldSubstep, T, ITutorialAction> make)
        where T : TutorialSubstepClient => factory.SetActionConstructor<T>((tutorial, step) => make(tutorial, step, (T)step.clientData));

    /// <summary>False without the one who is to do it.</summary>
    private static bool Run<T>(T? who, Action<T> act)
        where T : class
    {
        if (who != null)
            act(who);
        return who != null;
    }

    private static bool Open(WindowPanel? window) => Run(window, one => ActivityManager.Show(one, true));

    private static bool IsOpen(string? window) => OpenWindow?.GetType().Name == window;

    private static Button? FindButton(string? name) => FindInWindow(name)?.GetInChildren<Button>();

    /// <summary>The first row or part of its class that the open window shows and that fits.</summary>
    private static T? FindRow<T>(Predicate<T>? fits = null)
        where T : Component
    {
        var rows = new List<T>();
        OpenWindow?.Object.GetAll(rows);
        return fits == null ? rows.FirstOrDefault() : rows.Find(fits);
    }

    private static Button? ButtonOf(Component? row) => row?.Object.GetInChildren<Button>();

    /// <summary>Points at the tab of the open window with this number.</summary>
    private static bool PointAtTab(int index, Action complete) =>
        FindRow<TabSet>()?.Tabs.ElementAtOrDefault(index) is { } tab && PointAt(tab.Object, message: null, () =>
        {
            tab.TabClicked.Raise(tab);
            complete();
        });

    /// <summary>Points at what opens a window in the HUD. Whoever has opened another one comes back to this.</summary>
    private static bool PointAtHud(string? window)
    {
        if (OpenWindow != null)
            return true;
        var places = new List<HudPlace>();
        UIController.GetUIController()?.mainHudPanel?.Object.GetAll(places);
        return PointAt(ButtonOf(places.Find(place => place.window == window)));
    }

    private static bool CloseWindow(bool animated)
    {
        if (ActivityManager.GetCurrentPanel() is { PreventManualClose: true })
            return false;
        ActivityManager.Back(animated);
        return true;
    }

    private static bool ShowView(string? view) => Enum.TryParse(view, out HudState state) && Run(HudStateManager.Get(), views =>
    {
        if (state == HudState.WorldMap)
            views.ShowWorld();
        else
            views.SetState(state, animate: true);
    });

    /// <summary>Lets a template that moves by itself play once over the headquarters.</summary>
    private static bool PlayEffect(string? template)
    {
        if (template == null || !Templates.Exists(template) || Templates.Find(template)?.Get<Animator>() is not { } effect
            || FindPlot(StructureTypeConverter.Get(StructureType.Headquarters)) is not { } plot)
            return false;
        Animator playing = SceneObject.Clone(effect, plot.Transform);
        SceneObject.Destroy(playing.Object, playing.Current.Length);
        return true;
    }
}
