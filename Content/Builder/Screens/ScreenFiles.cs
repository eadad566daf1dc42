namespace Plumefrolic.Content;

/// <summary>The paths of the UI's packed files. The game uses the same folder names.</summary>
static class ScreenFiles
{
    public const string Templates = "Bundle/Default/Prefabs/UI_BUNDLE/";
    public const string Pictures = "Bundle/Default/UI/";
    public const string Icons = "Icons/";
    public const string Parts = "Screens/parts.xml";
}
