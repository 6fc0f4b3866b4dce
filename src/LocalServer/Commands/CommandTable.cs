/*
 * Creates one object of each concrete CommandHandler subclass in the given assemblies and files it
 * under its Path. Construction throws if a handler lacks a public parameterless constructor or two
 * share a path.
 */
using System.Reflection;

namespace Solvane.LocalServer.Commands;

/// <summary>Every <see cref="CommandHandler"/> that is written, by path.</summary>
public sealed class CommandTable(params IEnumerable<Assembly> assemblies)
{
    private readonly Dictionary<string, CommandHandler> handlers = assemblies
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(CommandHandler)) && !type.IsAbstract)
        .Select(type => (CommandHandler)Activator.CreateInstance(type)!)
        .ToDictionary(handler => handler.Path);

    public CommandHandler? Find(string path) => handlers.GetValueOrDefault(path);
}
