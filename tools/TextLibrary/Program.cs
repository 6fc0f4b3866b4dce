using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Solvane.TextLibrary;

/// <summary>
/// Writes a copy of the text library in which one method is compiled as it stands, without optimisation. It asks a font for its letters
/// and does not need the font afterwards, so the optimised method lets the garbage collector free it while the native code still reads
/// it. Usage: TextLibrary FROM TO
/// </summary>
internal static class Program
{
    private const string Type = "FontFallback";
    private const string NestedType = "GetFontRuns";
    private const string Method = "MoveNext";

    /// <summary>A row of the table of methods begins with the place of its code.</summary>
    private const int SizeOfPlace = sizeof(int);

    public static int Main(string[] arguments)
    {
        byte[] file = File.ReadAllBytes(arguments[0]);
        if (Find(file) is not { } at)
        {
            Console.Error.WriteLine(
                $"{arguments[0]}: error : {Type} has no {Method} of {NestedType}. Does this version still need tools/TextLibrary?");
            return 1;
        }
        Span<byte> flags = file.AsSpan(at);
        BinaryPrimitives.WriteUInt16LittleEndian(flags,
            (ushort)(BinaryPrimitives.ReadUInt16LittleEndian(flags) | (ushort)MethodImplAttributes.NoOptimization));
        File.WriteAllBytes(arguments[1], file);
        return 0;
    }

    /// <summary>Where the file keeps how the method is to be compiled.</summary>
    private static int? Find(byte[] file)
    {
        using var library = new PEReader([.. file]);
        MetadataReader reader = library.GetMetadataReader();
        foreach (MethodDefinitionHandle handle in reader.MethodDefinitions)
        {
            MethodDefinition method = reader.GetMethodDefinition(handle);
            if (!reader.StringComparer.Equals(method.Name, Method)
                || !IsWanted(reader, reader.GetTypeDefinition(method.GetDeclaringType())))
                continue;
            int row = reader.GetTableMetadataOffset(TableIndex.MethodDef)
                + ((MetadataTokens.GetRowNumber(handle) - 1) * reader.GetTableRowSize(TableIndex.MethodDef));
            return library.PEHeaders.MetadataStartOffset + row + SizeOfPlace;
        }
        return null;
    }

    // The compiler makes a nested type of a method that returns one result after the other.
    private static bool IsWanted(MetadataReader reader, TypeDefinition type) =>
        type.GetDeclaringType() is { IsNil: false } outer
        && reader.GetString(type.Name).Contains(NestedType)
        && reader.StringComparer.Equals(reader.GetTypeDefinition(outer).Name, Type);
}
