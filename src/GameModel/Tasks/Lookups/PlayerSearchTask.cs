/*
 * Checks a search text on the client, sends it to the server and hands the matches to a callback.
 * Validate lets a task through only if ValidateSearchText returns Success; that method is static,
 * so the same check can run without a task. The reply's entries become molds, and the signed-in
 * player is dropped from them before the callback is chosen.
 */
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Tasks;

public enum SearchValidationResult
{
    Success = 0,
    EmptyText = 1,
    ContainsInvalidText = 2,
    SearchTooShort = 3,
    SearchTooLong = 4,
}

/// <summary>Gets the players that a search has found.</summary>
public interface IPlayerSearchCallback
{
    void SearchSuccess(PlayerMold[] results);

    void SearchFail();
}

/// <summary>Finds players by a part of their names.</summary>
public sealed class PlayerSearchTask(string? nameSearch, IPlayerSearchCallback callback) : AnsweredTask
{
    /// <summary>What was found goes only to whoever has sent the question, so the same one is asked anew.</summary>
    protected override bool IsMeantOnce => false;

    protected override bool IsQuestion => true;

    /// <summary>
    /// The order of the checks decides what is reported: a text that is too short and also has
    /// forbidden characters gives SearchTooShort. Lengths equal to either bound pass.
    /// </summary>
    public static SearchValidationResult ValidateSearchText(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return SearchValidationResult.EmptyText;
        // Without the constraint there is no upper length to check against, so any text that is
        // not empty is refused.
        if (Player.GetConstraint("name") is not { } constraint)
            return SearchValidationResult.ContainsInvalidText;
        if (text.Length < Player.SearchMinLength)
            return SearchValidationResult.SearchTooShort;
        if (text.Length > constraint.maxLength)
            return SearchValidationResult.SearchTooLong;
        return StringUtils.ContainsControlCharacters(text) || !Regex.IsMatch(text, Player.SearchNamePattern)
            ? SearchValidationResult.ContainsInvalidText
            : SearchValidationResult.Success;
    }

    public override bool Validate() =>
        Player.GetCurrentPlayer() != null && ValidateSearchText(nameSearch) == SearchValidationResult.Success;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.Search).Add(WireWords.PlayerNameSearch, nameSearch).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (request.Answer.Get(WireWords.Results) is not { } results)
            return;
        long own = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        // OfType drops the nulls of entries that could not be merged, so the filter after it can
        // read uid.
        PlayerMold[] found =
        [
            .. results.Items.Select(json => MoldManager.Get()?.MergeWithMold<PlayerMold>(json)).OfType<PlayerMold>()
                .Where(one => one.uid != own),
        ];
        // Counted after the filter, so a search that matches only the signed-in player ends in
        // SearchFail.
        if (found.Length > 0)
            callback.SearchSuccess(found);
        else
            callback.SearchFail();
    }
}
