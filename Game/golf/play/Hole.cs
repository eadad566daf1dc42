namespace Plumefrolic;

/// <summary>One hole from one tee.</summary>
public sealed class Hole
{
    [ExcelKey("ID")] public uint mID;
    [ExcelKey("SCENE")] public string mSceneName = "";
    [ExcelKey("TEE")] public byte mTee;
    [ExcelKey("PAR")] public byte mPar;
    [ExcelKey("DISTANCE")] public short mDistance;
    [ExcelKey("MAP_IMG")] public string mMiniMapImg = "";

    /// <summary>The hole's number on its own course.</summary>
    [ExcelKey("INDEX")] public byte mHoleNumber;
}
