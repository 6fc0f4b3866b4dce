namespace Solvane.Widgets;

/// <summary>The place where toasts appear, one after the other. They keep no touch from what lies under them.</summary>
public sealed class ToastAreaPanel : Component
{
    private const float SmallestNew = 0.92f;
    private const float NewSeconds = 0.15f;

    /// <summary>When dozens of allies do the same, the last would be told minutes after it is over.</summary>
    private const int Crowd = 10;

    /// <summary>A whole turn.</summary>
    [Wired] private float displayTimeSeconds = 4;

    /// <summary>When so many wait, the next turn is a short one.</summary>
    [Wired] private int shortDisplayThreshold = 3;
    [Wired] private float shortDisplayTimeSeconds = 2;

    // Shares of a whole turn.
    [Wired] private float slideInTimeFraction = 0.08f;
    [Wired] private float fadeInTimeFraction = 0.06f;
    [Wired] private float fadeOutTimeFraction = 0.08f;
    [Wired] private Ease beginEase = Ease.OutCubic;
    [Wired] private Ease endEase = Ease.InQuad;

    /// <summary>How far from below a toast comes in.</summary>
    [Wired] private float slideInDistance = 180;

    private readonly List<ToastPanel> queue = [];
    private readonly Dictionary<Type, ToastPanel> kinds = [];
    private ToastPanel? activeToast;
    private ToastPanel? previousToast;
    private Routine? mainRoutine;

    public ToastAreaPanel() => this.Listen(() => ActivityManager.GetActivityManager().ActivityChanged, (_, _) => activeToast?.FindRoom());

    public int QueueCount => queue.Count;

    public bool IsDisplaying => mainRoutine?.IsRunning == true;

    /// <summary>Whether so many wait that nothing joins them which can be left out.</summary>
    internal static bool IsCrowded => GetPanel()?.QueueCount >= Crowd;

    /// <summary>Null outside the game scene.</summary>
    public static ToastAreaPanel? GetPanel() => UIController.GetUIController()?.mainHudPanel?.toastAreaPanel;

    /// <summary>Shows the toast of this kind, of which there is one.</summary>
    /// <param name="init">Tells it what to say.</param>
    public static void Show<T>(Action<T> init)
        where T : ToastPanel, new()
    {
        T? toast = GetPanel()?.Get<T>();
        if (toast?.CanBeLeftOut == true && IsCrowded)
            return;
        if (toast != null)
            init(toast);
        else
            LogMissing();
        BeginDisplay(toast);
    }

    public static void BeginDisplay(ToastPanel? toast)
    {
        if (toast == null)
            return;
        if (GetPanel() is { } area)
            area.Init(toast);
        else
            LogMissing();
    }

    /// <summary>Takes back the first turn that still waits.</summary>
    public static bool Remove(ToastPanel? toast) => toast != null && GetPanel()?.queue.Remove(toast) == true;

    /// <summary>Takes back all turns that still wait.</summary>
    public static bool RemoveAll(ToastPanel? toast) => toast != null && GetPanel()?.queue.RemoveAll(one => one == toast) > 0;

    /// <summary>Whether such a toast is shown or waits.</summary>
    public bool Has(Predicate<ToastPanel> isMeant) =>
        (IsDisplaying && !activeToast.IsGone() && isMeant(activeToast)) || queue.Exists(isMeant);

    /// <summary>The toast of this kind, made when it is first asked for.</summary>
    public T? Get<T>()
        where T : ToastPanel, new()
    {
        if (kinds.GetValueOrDefault(typeof(T)) is T known)
            return known;
        if (UIController.GetUIController()?.mainHudPanel?.toastTemplate is not { } template)
            return null;
        var made = SceneObject.Clone(template, Transform).Object.Add<T>();
        kinds[typeof(T)] = made;
        return made;
    }

    public void Init(ToastPanel toast)
    {
        if (!IsDisplaying)
            StartNext(toast, isFirst: true);
        else
            queue.Insert(toast.ComesFirst ? 0 : queue.Count, toast);
    }

    public void StartNext(ToastPanel toast, bool isFirst)
    {
        activeToast = toast;
        mainRoutine = StartRoutine(MainRoutine(isFirst));
    }

    protected override void HandleStarted() => Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;

    private static void LogMissing() => LogUtils.LogError("Could not find ToastAreaPanel!");

    private static void DeactivateToast(ToastPanel? toast)
    {
        if (toast.IsGone())
            return;
        toast.Object.SetActive(false);
        toast.CanvasGroup.Alpha = 1;
    }

    private IEnumerator<Wait> MainRoutine(bool isFirst)
    {
        yield return Wait.EndOfFrame;
        if (Spectacle.Watched != null)
            yield return Wait.Until(() => Spectacle.Watched == null);
        if (!isFirst && previousToast != activeToast)
            DeactivateToast(previousToast);
        previousToast = null;
        if (!activeToast.IsGone())
        {
            Place(activeToast);
            if (!isFirst)
                ShowAsNew(activeToast);
            if (!isFirst && queue.Count >= shortDisplayThreshold)
            {
                yield return Wait.Seconds(shortDisplayTimeSeconds);
            }
            else
            {
                if (isFirst)
                    SlideIn(activeToast);
                yield return Wait.Seconds(displayTimeSeconds * (1 - fadeOutTimeFraction));
                if (queue.Count == 0 && !activeToast.IsGone())
                    yield return Wait.For(activeToast.CanvasGroup.AlphaTo(0, displayTimeSeconds * fadeOutTimeFraction).Eased(endEase));
            }
        }

        mainRoutine = null;
        EndDisplay();
    }

    private void Place(ToastPanel toast)
    {
        UIRect place = toast.RectTransform;
        place.SetParent(Transform);
        place.AnchoredPosition = Vector2.Zero;
        place.LocalScale = Vector3.One;
        toast.CanvasGroup.Alpha = 1;
        Guarded.Run(toast.ToastStart);
        toast.FindRoom();
        toast.Object.SetActive(true);
        // This frame's layout is over already.
        UILayout.RebuildNow(place);
    }

    private void SlideIn(ToastPanel toast)
    {
        toast.RectTransform.AnchoredPosition = new Vector2(0, -slideInDistance);
        toast.RectTransform.AnchoredTo(Vector2.Zero, slideInTimeFraction * displayTimeSeconds).Eased(beginEase);
        toast.CanvasGroup.Alpha = 0;
        toast.CanvasGroup.AlphaTo(1, fadeInTimeFraction * displayTimeSeconds).Eased(beginEase);
    }

    /// <summary>It stands where the former one stood, and may look much like it.</summary>
    private static void ShowAsNew(ToastPanel toast)
    {
        toast.RectTransform.LocalScale = new Vector3(SmallestNew);
        toast.RectTransform.ScaleTo(1, NewSeconds).Eased(Ease.OutCubic);
    }

    /// <summary>The toast stays on the screen until the next one has its place, so that nothing flickers.</summary>
    private void EndDisplay()
    {
        if (!activeToast.IsGone())
        {
            activeToast.RectTransform.AnchoredPosition = Vector2.Zero;
            Guarded.Run(activeToast.ToastEnd);
        }

        if (queue.Count == 0)
        {
            DeactivateToast(activeToast);
            return;
        }

        ToastPanel next = queue[0];
        queue.RemoveAt(0);
        previousToast = activeToast;
        StartNext(next, isFirst: false);
    }
}
