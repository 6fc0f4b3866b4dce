namespace Solvane.GameModel.Data;

/// <summary>What a march is for; client and server exchange it as this number.</summary>
public enum MarchIntent
{
    AttackScout = 0,
    AttackMarch = 1,
    AttackPlayerRaid = 2,
    AttackPlayerDestroy = 3,
    AttackPlayerCapture = 4,
    AttackNpc = 5,
    Assist = 6,
    Delivery = 7,
    Gather = 8,
    Contest = 9,
    Transfer = 10,
    Prisoner = 11,
    Build = 12,
    Secure = 13,
    JoinRally = 14,
    Rally = 15,
    Hunt = 16,
    AttackNpcCapturable = 17,
    AttackTerritoryNode = 18,
    Collect = 19,
    Reinforce = 20,
    Assault = 21,
}
