/*
 * Shows either a list of points or a text, which may bring a picture with an IMG tag or a link
 * with a URL tag. Init notes the picture's address, and LoadImage fetches it at once if the
 * section is active, or else when it is enabled. The sprite on newsImage tells that the picture is
 * there, and its texture is disposed of with the section.
 */
namespace Solvane.Game.Articles;

/// <summary>A part of an article: a text, perhaps with a picture or a link, or a list of points.</summary>
public sealed class NewsArticleSectionComponent : Component
{
    [Wired] private Label header = null!;
    [Wired] private Label text = null!;
    [Wired] private Label bulletComponent = null!;
    [Wired] private Image newsImage = null!;
    [Wired] private Button linkButton = null!;
    [Wired] private Label linkLabel = null!;

    private readonly RowList<Label, NewsContentBullet> bullets = new();
    private string? imageUrl;
    private string? linkUrl;

    public void Init(NewsContent content)
    {
        header.Text = content.Subheader ?? "";
        header.Object.SetActive(!string.IsNullOrEmpty(content.Subheader));
        // Hidden first and shown again only by ShowText, so a list of points has no empty text
        // above it.
        text.Object.SetActive(false);
        if (EnumUtils.GetNewsContentType(content.subtype) == NewsContentType.Bullets)
            bullets.Fill(UIRect!, bulletComponent, content.bullets, (label, bullet) => label.Text = "•  " + bullet.Text);
        else
            ShowText(new NewsContentParser(content.Text ?? ""));
    }

    protected override void HandleEnabled() => LoadImage();

    protected override void HandleDestroyed() => newsImage.Sprite?.Texture.Dispose();

    private void ShowText(NewsContentParser content)
    {
        text.Text = content.GetText();
        text.Object.SetActive(true);
        if (content.GetTag("IMG") is { } picture)
        {
            imageUrl = picture.GetSecureUrlFromNewsTag();
            LogUtils.Log("Image = " + imageUrl);
            LoadImage();
        }

        // A link takes the place of the text: the label is hidden again and the button carries the
        // words inside the tag. The picture was handled before this return, so it can go with
        // either.
        if (content.GetTag("URL") is not { } link)
            return;
        linkUrl = link.GetSecureUrlFromNewsTag();
        LogUtils.Log("Url = " + linkUrl);
        text.Object.SetActive(false);
        linkButton.Object.SetActive(true);
        linkLabel.Text = link.innerText;
    }

    private void OnLinkClick() => Application.OpenAddress(linkUrl!);

    /// <summary>Fetches the picture once the section is seen.</summary>
    private void LoadImage()
    {
        // A routine needs an active component. The check for a sprite keeps a section that is
        // hidden and shown again from fetching a picture it already has.
        if (imageUrl != null && IsActiveAndEnabled && newsImage.Sprite == null)
            StartRoutine(SetImage(imageUrl));
    }

    private IEnumerator<Wait> SetImage(string url)
    {
        var picture = new CachedWWW(url);
        yield return Wait.For(StartRoutine(picture.GetCachedTexture()));
        // Without a texture the image keeps no sprite, so the next time the section is enabled it
        // tries again.
        if (picture.Texture is not { } texture)
            yield break;
        newsImage.Sprite = new Sprite(texture, new Rect(Vector2.Zero, new Vector2(texture.Width, texture.Height)), new Vector2(0.5f));
        newsImage.Object.SetActive(true);
    }
}
