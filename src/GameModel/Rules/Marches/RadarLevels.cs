namespace Solvane.GameModel.Rules;

/// <summary>
/// From which level of the radar on players read what of those who come to them. The server tells no more, and windows look for no more.
/// </summary>
public static class RadarLevels
{
    public const int GuessesTroops = 2;
    public const int CountsTroops = 3;
    public const int SeesHero = 4;
    public const int KnowsHero = 5;
    public const int SeesPower = 6;
    public const int SeesTypes = 7;
    public const int SeesTroops = 8;
}
