using Solvane.Pictures;

// dotnet run -c Release --project tools/Pictures -- [FOLDER or NAME ...] [--sheet FILE] [--sketch FILE] [--icons FILE] [--threads N]
// [--into FOLDER [--scale N]] Draws the pictures named, with * for any letters, or all of them, into content/sprites.
//   --into    writes them there instead, such as for a bundle; with --scale 2 twice as sharp
//   --sheet   also shows them side by side in one picture
//   --sketch  draws the city's ground there, quickly and small, instead of into the game
//   --icons   first takes the outlines that recipes name from icons.json of the npm package @iconify-json/game-icons
try
{
    var options = Options.Parse(args);
    var studio = new Studio(Options.FindRoot());
    if (options.Icons is { } package)
        studio.CollectIcons(package);
    return studio.Draw(options) == 0 ? 0 : 1;
}
catch (RecipeException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
