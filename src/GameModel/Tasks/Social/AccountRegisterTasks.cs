/*
 * Supplies the concrete account links on top of ThirdPartyRegisterTask, which handles the answer
 * for them all. They differ in how they prove the account: TokenRegisterTask adds a token to the
 * ordinary register command, BrowserRegisterTask sends a code in a different command, and
 * AppleRegisterTask adds a user id with an identity token. Most of the sealed classes only fix the
 * account type for one of the first two.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Links an account whose own sign-in has given a token.</summary>
public class TokenRegisterTask(Player? player, SocialLinkType type, string? token) : ThirdPartyRegisterTask(player, type)
{
    /// <summary>
    /// An empty token fails validation here, because AddParams adds whatever it holds without a
    /// check.
    /// </summary>
    protected override bool AdditionalValidation() => !string.IsNullOrEmpty(token);

    protected override void AddParams(TaskCommand command) => command.Add(WireWords.OAuthToken, token);
}

/// <summary>
/// Links the account with which the player has signed in in the browser, under the code of <see cref="ThirdPartyCodeTask"/>.
/// </summary>
public class BrowserRegisterTask(Player? player, SocialLinkType type, string? code) : ThirdPartyRegisterTask(player, type)
{
    protected override bool AdditionalValidation() => !string.IsNullOrEmpty(code);

    /// <summary>
    /// Stays empty because CreateNetCommand below replaces the base's version, the one that calls
    /// this; the base still demands an override.
    /// </summary>
    protected override void AddParams(TaskCommand command)
    {
    }

    /// <summary>
    /// Sends the code with the Register action and no account type. The base still reads the
    /// answer, and uses the type given to the constructor to choose which id to set.
    /// </summary>
    protected override NetCommand CreateNetCommand() => ThirdPartyActionTask.Write(code, ThirdPartyAction.Register);
}

public sealed class AmazonRegisterTask(Player? player, string? accessToken) : TokenRegisterTask(player, SocialLinkType.Amazon, accessToken);

public sealed class FacebookMobileRegisterTask(Player? player, string? oauthToken)
    : TokenRegisterTask(player, SocialLinkType.FacebookMobile, oauthToken);

public sealed class FacebookCloudRegisterTask(Player? player, string? oauthToken)
    : TokenRegisterTask(player, SocialLinkType.FacebookCloud, oauthToken);

public sealed class FacebookPCRegisterTask(Player? player, string? code)
    : BrowserRegisterTask(player, SocialLinkType.FacebookStandalone, code);

public sealed class GooglePlayMobileRegisterTask(Player? player, string? oauthToken)
    : TokenRegisterTask(player, SocialLinkType.GooglePlayMobile, oauthToken);

public sealed class GooglePlayPCRegisterTask(Player? player, string? code)
    : BrowserRegisterTask(player, SocialLinkType.GooglePlayStandalone, code);

public sealed class SteamRegisterTask(Player? player, string? code) : BrowserRegisterTask(player, SocialLinkType.Steam, code);

public sealed class TarnwickRegisterTask(Player? player, string? code) : BrowserRegisterTask(player, SocialLinkType.Tarnwick, code);

public sealed class AppleRegisterTask(Player? player, string? userId, string? identityToken)
    : ThirdPartyRegisterTask(player, SocialLinkType.Apple)
{
    /// <summary>
    /// Both parts are needed: a user id without an identity token, or the reverse, fails
    /// validation.
    /// </summary>
    protected override bool AdditionalValidation() => !string.IsNullOrEmpty(userId) && !string.IsNullOrEmpty(identityToken);

    protected override void AddParams(TaskCommand command) =>
        command.Add(WireWords.AppleId, userId).Add(WireWords.AppleToken, identityToken);
}
