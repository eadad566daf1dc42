namespace Plumefrolic;

/// <summary>A mark on a hole, for the lessons that are given there.</summary>
sealed class LessonMark
{
    /// <summary>The hole's scene.</summary>
    [ExcelKey("SCENE")] public string Scene = "";

    [ExcelKey("NAME")] public string Name = "";
    [ExcelKey("SHAPE")] public string Shape = "";

    [ExcelKey("X")] public float X;
    [ExcelKey("Z")] public float Z;

    /// <summary>In degrees: 0 points along +z.</summary>
    [ExcelKey("TURN")] public float Turn;

    /// <summary>The diameter in metres, or the length of a line.</summary>
    [ExcelKey("SIZE")] public float Size;
}
