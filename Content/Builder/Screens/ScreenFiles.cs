namespace Plumefrolic.Content;

/// <summary>Where the packed files of the UI lie; the game's own folders for them bear the same names.</summary>
static class ScreenFiles
{
    public const string Templates = "Bundle/Default/Prefabs/UI_BUNDLE/";
    public const string Pictures = "Bundle/Default/UI/";
    public const string Icons = "Icons/";
    public const string Parts = "Screens/parts.xml";
}
