namespace Solvane.Game.Settings;

/// <summary>Leads with Tab to the next text field of a window, and with Shift and Tab to the one before.</summary>
public sealed class TabInputHandler : Component
{
    public static void Go(bool isBack)
    {
        if (Selectable.Current is not InputField current)
            return;
        List<InputField> fields = [];
        WindowOf(current).GetAll(fields);
        fields.RemoveAll(field => !field.IsInteractable);
        if (fields.ElementAtOrDefault(fields.IndexOf(current) + (isBack ? -1 : 1)) is not { } next)
            return;
        if (next.Object.GetInParents<ScrollView>() is { } list)
            EngineUIUtils.ScrollToObject(list, next.UIRect!);
        next.Select();
    }

    protected override void HandleFrame()
    {
        // Elsewhere the player chooses the keys for this.
        if (!KeybindingsManager.IsListening && Input.Down(KeyCode.Tab))
            Go(isBack: Input.IsShiftHeld);
    }

    private static SceneObject WindowOf(InputField field) =>
        field.Object.GetInParents<Panel>()?.Object ?? field.Object.GetInParents<Canvas>()!.Object;
}
