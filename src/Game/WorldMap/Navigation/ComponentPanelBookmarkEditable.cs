/*
 * Shows one marked tile and switches between a reading and a writing view. Init fills the row,
 * EditBookmark opens the input box, HandleEditText takes over the typed name, and OkButton shows
 * it and passes it to the manager. Between those steps the name waits in bookmarkNameString, so an
 * edit that ends without being submitted changes neither the label nor the manager's bookmark.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A place that the player has marked. It can get another name, or go.</summary>
[LanguageKeys]
public sealed class ComponentPanelBookmarkEditable : Component
{
    private const string BookmarkString = "bookmark_string";

    [Wired] private Label bookmarkName = null!;
    [Wired] private Label bookmarkCoordinates = null!;

    /// <summary>What is shown while the name is only read, and while it is written.</summary>
    [Wired] private UIRect viewing = null!;
    [Wired] private UIRect editing = null!;
    [Wired] private InputFieldCustomised inputBox = null!;
    [Wired] private Label placeHolder = null!;

    private Bookmark bookMark = null!;
    /// <summary>
    /// Holds the name unescaped, as the manager gets it; Label.Escape is applied only where it goes
    /// into a label.
    /// </summary>
    private string bookmarkNameString = "";
    private int x;
    private int y;

    private static BookmarkManager? Manager => BookmarkManager.Instance;

    public void Init(Bookmark bookmark, int tileX, int tileY)
    {
        (bookMark, x, y) = (bookmark, tileX, tileY);
        // A bookmark without a name shows the general text, which OkButton then saves as its name
        // if nothing else is typed.
        bookmarkNameString = bookmark.GetName() ?? LanguageContext.GetText(BookmarkString);
        bookmarkName.Text = Label.Escape(bookmarkNameString);
        bookmarkCoordinates.Text = TextUtils.Tile(x, y);
        ToggleState(isEditing: false);
    }

    private void OnTravelClick() => MapJump.To(x, y);

    private void EditBookmark()
    {
        ToggleState(isEditing: true);
        placeHolder.Text = Label.Escape(bookmarkNameString);
        inputBox.ResetField();
        inputBox.Select();
    }

    private void HandleEditText(EndOfEdit end)
    {
        // A name that cannot be is forgotten, and the old one stays.
        if (inputBox.Validate())
            bookmarkNameString = inputBox.Words;
        else
            inputBox.ResetField();
        // When the edit ends in another way, the accepted name waits here for a press of the OK
        // button.
        if (end.Submitted)
            OkButton();
    }

    private void OkButton()
    {
        ToggleState(isEditing: false);
        bookmarkName.Text = Label.Escape(bookmarkNameString);
        Manager?.EditBookmark(Player.GetCurrentPlayer(), bookMark, bookmarkNameString);
    }

    private void DeleteBookmark()
    {
        Manager?.RemoveBookmark(Player.GetCurrentPlayer(), x, y);
        // The row does not remove itself: the panel above it is told which bookmark went.
        Object.GetInParents<BookmarkPanel>()?.DeleteBookmark(bookMark);
    }

    private void ToggleState(bool isEditing)
    {
        viewing.Object.SetActive(!isEditing);
        editing.Object.SetActive(isEditing);
    }
}
