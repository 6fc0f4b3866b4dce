/*
 * Looks up an attribute's name through one static table of language keys, and gives null for a
 * value that the table does not list.
 */
namespace Solvane.Widgets.Localization;

public sealed class AttributeNames
{
    private static readonly TextKeys<AttributeNameTypes> names = new()
    {
        { AttributeNameTypes.Attack, "attribute_attack" },
        { AttributeNameTypes.MonsterAttack, "attribute_monster_attack" },
        { AttributeNameTypes.Defense, "attribute_defense" },
        { AttributeNameTypes.Health, "attribute_health" },
        { AttributeNameTypes.Speed, "attribute_speed" },
        { AttributeNameTypes.Load, "attribute_load" },
    };

    public string? Get(AttributeNameTypes attribute) => names.Text(attribute);
}
