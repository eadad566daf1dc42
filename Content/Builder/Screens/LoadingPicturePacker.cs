namespace Plumefrolic.Content;

/// <summary>
/// Packs the pictures of the story's chapters once more for the loading screen, which looks for each in a folder of its own.
/// </summary>
sealed class LoadingPicturePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) => sources.Files("icons/STORY_BUNDLE", "*_LOADING.svg").Select(file =>
    {
        string name = Path.GetFileNameWithoutExtension(file);
        return new PackJob($"loading picture {name}", DrawingOutput.Version, [file], context =>
            DrawingOutput.Write(context, file, PathData.GetLoadingBGPath(name) + name));
    });
}
