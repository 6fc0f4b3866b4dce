/*
 * Lists the accounts a player can link, with separate values for each Facebook and Google Play
 * variant.
 */
namespace Solvane.GameModel.Data;

public enum SocialLinkType
{
    FacebookMobile = 0,
    FacebookStandalone = 1,
    FacebookCloud = 2,
    GameCenter = 3,
    GooglePlayMobile = 4,
    GooglePlayStandalone = 5,
    Steam = 6,
    Amazon = 7,
    Apple = 8,
    Epic = 9,
    Tarnwick = 10,
}
