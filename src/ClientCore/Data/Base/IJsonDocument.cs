/*
 * Identifies a document by type and subtype, for templates and runtime records alike.
 */
namespace Solvane.ClientCore.Data;

public interface IJsonDocument
{
    string GetDocumentType();

    string GetDocumentSubtype();
}
