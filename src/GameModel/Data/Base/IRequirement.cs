/*
 * Joins a target subtype with a document's own identity, adding no members.
 */
namespace Solvane.GameModel.Data;

public interface IRequirement : IDataTarget, IJsonDocument;
