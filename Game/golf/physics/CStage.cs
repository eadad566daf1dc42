namespace Q4;

/// <summary>
/// A stage: a series of holes, each with its weather, difficulty and boxes. The stages of the table never change; a round plays a copy, and
/// can choose, reorder and add holes.
/// </summary>
public sealed class CStage
{
    [ExcelKey("ID")] public uint mID;
    [ExcelKey("RAND_START")] public bool mRandomStart;
    [ExcelKey("TOTALHOLE")] public byte mHoleCount;

    /// <summary>The table of bird points for this stage.</summary>
    [ExcelKey("SHOTPOINT")] public uint mShotPointID;

    /// <summary>A text key.</summary>
    [ExcelKey("NAME")] public string mName = "";

    // One entry for each hole of the stage

    [ExcelKey("DIF")] public uint[] mDiffID_Array = [];
    [ExcelKey("COURSE")] public uint[] mCourseID_Array = [];
    [ExcelKey("SKILL")] public string[] mFieldEventIdString_Array = [];
    [ExcelKey("SPOT")] public string[] mSpotInfoString_Array = [];
    [ExcelKey("SKY")] public WEATHERTYPE[] mWeather_Array = [];

    [ExcelKey("ICON_IMG")] public ushort mImageID;
    [ExcelKey("COURSE_IMG")] public string mCourseImage = "";

    /// <summary>The id of custom stages.</summary>
    public uint customStageId = uint.MaxValue;

    readonly List<Hole> mHoleList = [];
    readonly List<Hole> mExtraHoleList = [];
    Dictionary<Hole, FieldEventType> mFieldEventTypeDic = [];
    Dictionary<Hole, bool> mUseSpotPointDic = [];
    Dictionary<Hole, bool> mUsePuttingPointDic = [];

    /// <summary>The number of regular holes, after which the extra holes follow; -1 if there are none.</summary>
    public int mExtraHoleStartIndex { get; private set; } = -1;

    public byte HoleCount => (byte)mHoleList.Count;

    public bool IsCustomStageData => mID == customStageId;

    /// <summary>Collects the holes from the table row, leaving out those without a difficulty.</summary>
    internal void Init()
    {
        for (int i = 0; i < mCourseID_Array.Length; i++)
        {
            if (i >= mDiffID_Array.Length || (int)mDiffID_Array[i] < 1) continue;
            if (CCourseData.Instance.GetHoleByID(mCourseID_Array[i]) is not { } hole) continue;
            mHoleList.Add(hole);
            if (i < mFieldEventIdString_Array.Length && int.TryParse(mFieldEventIdString_Array[i], out int eventId) &&
                FieldEventData.Instance.GetFieldEventType(eventId) is { } fieldEvent)
                mFieldEventTypeDic.TryAdd(hole, fieldEvent);
            if (i < mSpotInfoString_Array.Length && mSpotInfoString_Array[i].Split('_') is [var spot, var putting])
            {
                mUseSpotPointDic.TryAdd(hole, IsOn(spot));
                mUsePuttingPointDic.TryAdd(hole, IsOn(putting));
            }
        }

        static bool IsOn(string word) => word.Equals("ON", StringComparison.OrdinalIgnoreCase);
    }

    public void Copy(CStage source)
    {
        mID = source.mID;
        mRandomStart = source.mRandomStart;
        mHoleCount = source.mHoleCount;
        mShotPointID = source.mShotPointID;
        mName = source.mName;
        mImageID = source.mImageID;
        mDiffID_Array = [.. source.mDiffID_Array];
        mCourseID_Array = [.. source.mCourseID_Array];
        mWeather_Array = [.. source.mWeather_Array];
        ReplaceContents(mHoleList, source.mHoleList);
        ReplaceContents(mExtraHoleList, source.mExtraHoleList);
        mFieldEventTypeDic = source.mFieldEventTypeDic;
        mUseSpotPointDic = source.mUseSpotPointDic;
        mUsePuttingPointDic = source.mUsePuttingPointDic;
        mExtraHoleStartIndex = -1;
    }

    /// <summary>Counted from 1; 0 if the stage doesn't have the hole.</summary>
    public byte GetHoleIndexByID(uint id)
    {
        for (int i = 0; i < mHoleList.Count; i++)
            if (mHoleList[i].mID == id) return (byte)(i + 1);
        return 0;
    }

    public uint GetHoleIDByIndex(int index) => GetHoleByIndex(index)?.mID ?? 0;

    public Hole? GetHoleByIndex(int index) => index >= 1 && index <= mHoleList.Count ? mHoleList[index - 1] : null;

    /// <summary>A hole keeps its difficulty even if the round starts elsewhere. Extra holes have that of the last regular one.</summary>
    public CCourseDifficulty? GetDifficulty(int index)
    {
        int regularIndex = IsExtraHole(index) ? mExtraHoleStartIndex : index;
        int entry = Array.IndexOf(mCourseID_Array, GetHoleIDByIndex(regularIndex));
        return CCourseDifficultyData.Instance.GetCourseDifficulty((int)mDiffID_Array[entry >= 0 ? entry : regularIndex - 1]);
    }

    /// <summary>
    /// The index is the hole's number on its course, not its position in the round. Holes without an entry have fair weather.
    /// </summary>
    public WEATHERTYPE GetWeatherType(int index) =>
        index >= 1 && index <= mWeather_Array.Length ? mWeather_Array[index - 1] : WEATHERTYPE.DEFAULT;

    public bool IsExtraHole(int index) => !Room.IsMultiStrokeRule && mExtraHoleStartIndex >= 0 && index > mExtraHoleStartIndex;

    /// <summary>Limits the stage to these holes. If one of them is unknown, returns false and changes nothing.</summary>
    public bool SetHoleList(IReadOnlyList<uint> ids)
    {
        if (FindHoles(ids) is not { } holes) return false;
        ReplaceContents(mHoleList, holes);
        mExtraHoleStartIndex = mHoleList.Count;
        return true;
    }

    /// <summary>Rotates the order of the holes, so that the round starts at the given one.</summary>
    public bool SetHoleList(byte start)
    {
        mExtraHoleStartIndex = -1;
        if (start <= 1 || start > mHoleList.Count) return start == 1;
        ReplaceContents(mHoleList, [.. mHoleList[(start - 1)..], .. mHoleList[..(start - 1)]]);
        mExtraHoleStartIndex = mHoleList.Count;
        return true;
    }

    /// <summary>Adds holes for a possible play-off. If one of them is unknown, returns false and changes nothing.</summary>
    public bool SetExtraHoleList(IReadOnlyList<uint> ids)
    {
        if (FindHoles(ids) is not { } holes) return false;
        mExtraHoleList.AddRange(holes);
        return true;
    }

    /// <summary>Starts the play-off. If there is no extra hole, the last hole is repeated.</summary>
    public void StartExtraHole()
    {
        if (!Assert.VERIFY(mExtraHoleList.Count > 0, "No Extra Hole Info")) mExtraHoleList.Add(mHoleList[^1]);
        mHoleList.AddRange(mExtraHoleList);
        mExtraHoleList.Clear();
    }

    /// <summary>The boxes of a hole. An extra hole has those of the stage's first one.</summary>
    public FieldEventType? GetFieldEventType(Hole hole) =>
        mFieldEventTypeDic.TryGetValue(hole, out FieldEventType? type) ? type : mFieldEventTypeDic.Values.FirstOrDefault();

    public bool IsUseSpotPoint(Hole hole) => mUseSpotPointDic.GetValueOrDefault(hole);

    public bool IsUsePuttingPoint(Hole hole) => mUsePuttingPointDic.GetValueOrDefault(hole);

    static List<Hole>? FindHoles(IReadOnlyList<uint> ids)
    {
        var holes = new List<Hole>(ids.Count);
        foreach (uint id in ids)
        {
            if (CCourseData.Instance.GetHoleByID(id) is not { } hole)
            {
                Log.Error($"There is no hole {id}.");
                return null;
            }
            holes.Add(hole);
        }
        return holes;
    }

    static void ReplaceContents(List<Hole> list, List<Hole> holes)
    {
        if (ReferenceEquals(list, holes)) return;
        list.Clear();
        list.AddRange(holes);
    }
}
