namespace Plumefrolic;

/// <summary>Where a season of the near-pin game is played.</summary>
public sealed class MinigameCourse
{
    /// <summary>The number of its rule.</summary>
    [ExcelKey("ID")] public uint id;

    [ExcelKey("STAGE_LINK")] public uint courseIndex;
    [ExcelKey("NEED_CHARACTER")] public uint needCharacter;
}
