namespace Plumefrolic.Content;

/// <summary>Packs additional copies of the story chapters' pictures for the loading screen, which expects each in its own folder.</summary>
sealed class LoadingPicturePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) => sources.Files("icons/STORY_BUNDLE", "*_LOADING.svg").Select(file =>
    {
        string name = Path.GetFileNameWithoutExtension(file);
        return new PackJob($"loading picture {name}", DrawingOutput.Version, [file], context =>
            DrawingOutput.Write(context, file, PathData.GetLoadingBGPath(name) + name));
    });
}
