using System.Numerics;

namespace Plumefrolic;

/// <summary>How a menu shows its golfer or caddie.</summary>
public sealed class CZoomValue
{
    [ExcelKey("LOCATION")] public eMENU_MODE MENU_MODE;
    [ExcelKey("TYPE")] public string TYPE = "";
    [ExcelKey("OFFSET_ZOOM_START")] public float OFFSET_ZOOM_START;
    [ExcelKey("ROTATION")] public Vector3 ROTATION;
    [ExcelKey("SUPPORT_TURN")] public bool ENABLE_TURN;
    [ExcelKey("SUPPORT_ZOOM")] public bool ENABLE_ZOOM;
    [ExcelKey("SUPPORT_MOVESET")] public bool ENABLE_MOVESET;
    [ExcelKey("SUPPORT_CADDIE_MOVESET")] public bool ENABLE_CADDIE_MOVESET;
    [ExcelKey("ZOOM_IN_POSITION")] public Vector3 ZOOM_IN_POSITION;
    [ExcelKey("ZOOM_OUT_POSITION")] public Vector3 ZOOM_OUT_POSITION;
}
