namespace Plumefrolic;

/// <summary>A cut of a staged scene.</summary>
public sealed class CinematicCutData
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("CHAPTER")] public int chapter;
    [ExcelKey("SCENE")] public int scene;
    [ExcelKey("CUT")] public int cut;

    /// <summary>The shot that the golfer plays; 0 for none.</summary>
    [ExcelKey("SHOT_DATA")] public int shotDataID;

    /// <summary>
    /// In seconds. For a cut without a camera, its duration; for a divided one, how long before its end the next one appears.
    /// </summary>
    [ExcelKey("TIME")] public float time;
    [ExcelKey("START_DELAY")] public float delay_time;

    /// <summary>"RESET" returns the golfer to where the scene began.</summary>
    [ExcelKey("EFFECT")] public string effectPrefab = "";

    /// <summary>More templates that are shown with it, separated by blanks.</summary>
    [ExcelKey("CHILD")] public string childPrefab = "";
    [ExcelKey("TEXT"), TextKey] public string textTableId = "";
    [ExcelKey("CAMERA")] public string cameraPrefab = "";
    [ExcelKey("TYPE")] public eCinemaCutType type;
    [ExcelKey("ANIMATION")] public PLAYERANIMATION animation;
    [ExcelKey("FINISH_HIDE")] public bool hideAfterFinish;
    [ExcelKey("CINE_SCOPE")] public bool cineScope;
    [ExcelKey("CEREMONY_CAM")] public CAMERA_CEREMONY useCeremonyCam = CAMERA_CEREMONY.CEREMONY_COUNT;
    [ExcelKey("AUTO_PLAY_NEXT")] public bool autoPlayNext;
    [ExcelKey("SHOW_CLUB")] public bool showClub;
    [ExcelKey("STARTEFFECT")] public SCREENEFFECTTYPE startScreenEffect;
    [ExcelKey("ENDEFFECT")] public SCREENEFFECTTYPE endScreenEffect;

    /// <summary>The camera's template, without any blanks from the table.</summary>
    public string Camera => cameraPrefab == "NULL" ? "" : cameraPrefab.Replace(" ", "");

    public string[] Children => childPrefab == "NULL" ? [] : childPrefab.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
