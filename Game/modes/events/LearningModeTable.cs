namespace Plumefrolic;

/// <summary>One lesson.</summary>
public sealed class LearningModeTable
{
    [TextKey] public string gameName = "";
    [TextKey] public string emblem_Name = "";
    public string emblem_Img = "";
}
