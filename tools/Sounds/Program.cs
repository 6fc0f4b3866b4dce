using Solvane.Sounds;

// dotnet run -c Release --project tools/Sounds -- [NAME ...]
// Makes the sounds whose names begin with one of these, or all of them, into content/sounds.
// With --measure before the names it makes nothing, but tells how loud and sharp the finished ones are.
// It needs sox with its Vorbis format (libsox-fmt-all) and, for spoken lines, espeak-ng.
try
{
    var studio = new Studio(Studio.FindRoot());
    return args is ["--measure", .. var names] ? studio.Measure(names) : studio.Make(args);
}
catch (Exception fault) when (fault.GetBaseException() is RecipeException)
{
    Console.Error.WriteLine(fault.GetBaseException().Message);
    return 1;
}
