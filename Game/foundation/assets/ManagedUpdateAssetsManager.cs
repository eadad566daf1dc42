namespace Q4;

/// <summary>Finds pictures by their name alone, so that tables needn't say in which folder an icon lies.</summary>
public sealed class ManagedUpdateAssetsManager : Singleton<ManagedUpdateAssetsManager>
{
    /// <summary>If several folders have the name, the first one wins.</summary>
    static readonly string[] m_managedPathList =
    [
        PathData.IMAGE_GEAR_ICON_PATH, PathData.IMAGE_COSTUME_ICON_PATH, PathData.IMAGE_ICON_PACKAGE_PATH, PathData.IMAGE_ICON_ITEM_PATH,
        PathData.IMAGE_ICON_MONEY_PATH, PathData.IMAGE_CHAR_IMG_PATH, PathData.IMAGE_COMMON_SLOT_PATH, PathData.IMAGE_EMOTICON_SPRITE_PATH,
        PathData.IMAGE_COMMON_CHAR_CAD_SELECT_BUNDLE, PathData.IMAGE_ABILITY_ICON_PATH, PathData.IMAGE_NEWSFEED_CHA_COSTUME_PATH,
        PathData.IMAGE_COMMON_TOP_GLOBAL_PATH, PathData.IMAGE_TRAINING_PATH, PathData.IMAGE_SINGLE_GAME_PATH, "Icons/",
    ];

    readonly Dictionary<string, string> assetsPathContainer = new(StringComparer.OrdinalIgnoreCase);

    protected override void OnInstance()
    {
        foreach (string folder in m_managedPathList)
            foreach (string file in Assets.GetFileNames(folder)) assetsPathContainer.TryAdd(Path.GetFileNameWithoutExtension(file), folder);
    }

    /// <summary>The picture's folder, or an empty text.</summary>
    public string GetFilePath(string name) => assetsPathContainer.GetValueOrDefault(name, "");

    /// <summary>The picture's full path, or an empty text.</summary>
    public string GetFullFilePath(string name) => GetFilePath(name) is { Length: > 0 } folder ? folder + name : "";
}
