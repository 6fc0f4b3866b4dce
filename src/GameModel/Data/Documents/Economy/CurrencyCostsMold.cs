/*
 * One price option of a currency, with its requirements and costs.
 */
namespace Solvane.GameModel.Data;

[Document("currency_costs", Runtime = typeof(CurrencyCosts))]
public partial class CurrencyCostsMold : JsonGameMold
{
    [Key] public RequirementMold[]? requirements;
    [Key] public CostMold[]? costs;
}
