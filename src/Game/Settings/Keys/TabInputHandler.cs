namespace Solvane.Game.Settings;

/// <summary>Leads from a text field of a window to the next one, or to the one before, with the keys that players have chosen.</summary>
public sealed class TabInputHandler : Component
{
    private static void Go(bool isBack)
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
        if (!Input.AnyDown)
            return;
        if (KeybindingsManager.IsPressed(KeybindType.ForwardNavigation))
            Go(isBack: false);
        else if (KeybindingsManager.IsPressed(KeybindType.BackwardNavigation))
            Go(isBack: true);
    }

    private static SceneObject WindowOf(InputField field) =>
        field.Object.GetInParents<Panel>()?.Object ?? field.Object.GetInParents<Canvas>()!.Object;
}
