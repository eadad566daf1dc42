namespace Q4;

/// <summary>The box for a hole in one.</summary>
public sealed class HoleInOneBoxInfo
{
    [ExcelKey("INDEX")] public int index;
    [ExcelKey("HOLE_IN_ONE_BOX_MODEL")] public string hole_in_one_box_model = "";
}
