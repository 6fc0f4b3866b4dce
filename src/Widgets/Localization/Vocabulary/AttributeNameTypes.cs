namespace Solvane.Widgets.Localization;

/// <summary>The combat attributes of units and gear.</summary>
public enum AttributeNameTypes
{
    Attack, MonsterAttack, Defense, Health, Speed, Load,
}
