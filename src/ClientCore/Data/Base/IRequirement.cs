/*
 * Joins a data target and a document identity in one reference.
 */
namespace Solvane.ClientCore.Data;

public interface IRequirement : IDataTarget, IJsonDocument;
