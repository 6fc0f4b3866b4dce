/*
 * Gives the type and subtype by which a document's template is looked up.
 */
namespace Solvane.GameModel.Data;

public interface IJsonDocument
{
    string GetDocumentType();

    string GetDocumentSubtype();
}
