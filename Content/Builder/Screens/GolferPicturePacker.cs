namespace Plumefrolic.Content;

/// <summary>
/// Packs additional copies of the golfers' faces for panels that look them up by golfer, such as "IMG_CUTIN_D01" and "ICON_CHAR_FACE_01".
/// </summary>
sealed class GolferPicturePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) => sources.Files("icons", "golfer-D??.svg")
        .Select(file => new PackJob($"faces of {file}", DrawingOutput.Version, [file], context => Pack(context, file)));

    static void Pack(PackContext context, string file)
    {
        string number = Path.GetFileNameWithoutExtension(file)[^2..];
        DrawingOutput.Write(context, file, $"{ScreenFiles.Pictures}INGAME_BUNDLE/IMG_CUTIN_D{number}");
        DrawingOutput.Write(context, file, $"{ScreenFiles.Pictures}COMMON_CHAR_CAD_SELECT_BUNDLE/ICON_CHAR_FACE_{number}");
    }
}
