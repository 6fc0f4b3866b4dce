namespace Solvane.Game.Gallery;

/// <summary>
/// For developers: takes the variants of other devices in the running game, and shows what comes from the bundles.
/// The world map keeps the choice.
/// </summary>
public sealed class AssetBundleSpriteTestPanel : WindowPanel
{
    [Wired] private Label qualityText = null!;
    [Wired] private Image targetImage = null!;
    [Wired] private string loadingSpriteName = "";

    /// <summary>Gets a copy of the template that comes from a bundle.</summary>
    [Wired] private SceneObject templatePlace = null!;
    [Wired] private string loadingTemplateName = "";

    protected override void HandleEnabled()
    {
        ShowQuality();
        double startTime = Clock.RealTime;
        targetImage.Sprite = DynamicResourceManager.GetTestSprite(loadingSpriteName, (name, sprite) =>
        {
            targetImage.Sprite = sprite;
            LogUtils.Log($"{name} came from its bundle after {Clock.RealTime - startTime:0.00} s");
        });
        DynamicResourceManager.GetTestTemplate(loadingTemplateName, (_, template) =>
        {
            templatePlace.Transform.Children.ToList().ForEach(static old => SceneObject.Destroy(old.Object));
            EngineUtils.Instantiate(template, templatePlace);
        });
    }

    private void OnQuality(AssetQuality quality)
    {
        AssetBundleManager.Instance?.ChooseQuality(quality);
        ShowQuality();
    }

    private void ShowQuality()
    {
        if (AssetBundleManager.Instance is { } manager)
            qualityText.Text = $"World: {manager.Qualities.AssetQuality}. Windows: {manager.Qualities.GuiAssetQuality}.";
    }
}
