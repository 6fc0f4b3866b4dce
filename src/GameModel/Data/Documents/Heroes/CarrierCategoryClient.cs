namespace Solvane.GameModel.Data;

[Document("carrier_category", Client = true)]
public partial class CarrierCategoryClient : ClientGameMold;
