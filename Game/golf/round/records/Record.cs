using System.Reflection;

namespace Q4.GAME;

/// <summary>
/// The result and the counts of one hole. Every stroke's record contains the hole's counts so far, so that the last one becomes the hole's
/// record.
/// </summary>
public class Record
{
    static readonly FieldInfo[] CopiedFields = [.. typeof(Record).GetFields()
        .Where(static field => field.Name is not (nameof(mHoleResult) or nameof(mIsPutting) or nameof(mChipInCnt)))];

    public byte mHole;
    public byte mShotCount;

    /// <summary>Strokes relative to par.</summary>
    public sbyte mScore;
    public byte mPar = 4;
    public eRESULT mHoleResult = eRESULT.DRAW;
    public bool mHoleOut;

    /// <summary>The sum for the whole hole, once it is finished.</summary>
    public float mBirdPoint;

    /// <summary>The length of the holed shot in whole metres.</summary>
    public ushort mPigPoint;
    public bool mHoleInOne;
    public float mDistanceToGreen;
    public bool mGreenOn;
    public bool mFairwayOn;
    public bool mParOn;
    public bool mChipIn;
    public bool mIsPutting;

    public byte mPuttingCount;
    public byte mPerfectCount;
    public byte mNiceCount;
    public byte mGoodCount;

    public byte mChipInCnt;
    public byte mGreenOnCnt;
    public byte mFairwayOnCnt;
    public byte mBunckerOnCnt;
    public byte mSemiRoughCnt;
    public byte mHeavyRoughCnt;
    public byte mWaterOBCnt;
    public byte mOBCnt;
    public byte mEdge;
    public byte mShuttle1;
    public byte mShuttle2;
    public byte mholeInCnt;

    /// <summary>Shots that stopped on the green within this many metres of the cup. Each is only counted in the closest band.</summary>
    public byte mApproach1;
    public byte mApproach3;
    public byte mApproach5;
    public byte mApproach7;
    public byte mApproach10;
    public byte mApproach100;

    /// <summary>Holed putts of less than this many metres. Each is only counted in the shortest band.</summary>
    public byte mPutt1;
    public byte mPutt3;
    public byte mPutt5;
    public byte mPutt7;
    public byte mPutt10;
    public byte mPutt100;

    [ProtoIgnoreMember] public int mRemainTime;

    /// <summary>Whether the player was the first on the green, which only a server knows.</summary>
    [ProtoIgnoreMember] public byte mFirstOnGreen;

    /// <summary>Copies the hole's counts to the next stroke, without the values of a single stroke.</summary>
    public virtual Record Copy(Record target)
    {
        foreach (FieldInfo field in CopiedFields) field.SetValue(target, field.GetValue(this));
        return target;
    }

    /// <summary>How often something that earns bird points has happened on the hole.</summary>
    public byte GetRecordValueAsEnum(eSHOT_COMPENSATION type) => type switch
    {
        eSHOT_COMPENSATION.NICESHOT => mNiceCount,
        eSHOT_COMPENSATION.PERFECTSHOT => mPerfectCount,
        eSHOT_COMPENSATION.FAIRWAY => mFairwayOnCnt,
        eSHOT_COMPENSATION.GREEN => mGreenOnCnt,
        eSHOT_COMPENSATION.EDGE => mEdge,
        eSHOT_COMPENSATION.APPROACH_1 => mApproach1,
        eSHOT_COMPENSATION.APPROACH_3 => mApproach3,
        eSHOT_COMPENSATION.APPROACH_5 => mApproach5,
        eSHOT_COMPENSATION.APPROACH_7 => mApproach7,
        eSHOT_COMPENSATION.APPROACH_10 => mApproach10,
        eSHOT_COMPENSATION.APPROACH_100 => mApproach100,
        eSHOT_COMPENSATION.PAR => CountOfScore(eSCORE.SCORE_PAR),
        eSHOT_COMPENSATION.BIRDIE => CountOfScore(eSCORE.SCORE_BIRDIE),
        eSHOT_COMPENSATION.EAGLE => CountOfScore(eSCORE.SCORE_EAGLE),
        eSHOT_COMPENSATION.ALBATROSS => CountOfScore(eSCORE.SCORE_ALBATROSS),
        eSHOT_COMPENSATION.HOLEINONE => CountOfScore(eSCORE.SCORE_HOLEINONE),
        eSHOT_COMPENSATION.CHIPIN => mChipInCnt,
        eSHOT_COMPENSATION.PUTT_1 => mPutt1,
        eSHOT_COMPENSATION.PUTT_3 => mPutt3,
        eSHOT_COMPENSATION.PUTT_5 => mPutt5,
        eSHOT_COMPENSATION.PUTT_7 => mPutt7,
        eSHOT_COMPENSATION.PUTT_10 => mPutt10,
        eSHOT_COMPENSATION.PUTT_100 => mPutt100,
        eSHOT_COMPENSATION.SHUTTLE_1 => mShuttle1,
        eSHOT_COMPENSATION.SHUTTLE_2 => mShuttle2,
        eSHOT_COMPENSATION.FIRST_ONGREEN => mFirstOnGreen,
        _ => 0,
    };

    /// <summary>Counts an approach, a holed putt or an early stop of the gauge. Other types have their own rules.</summary>
    public void Count(eSHOT_COMPENSATION kind)
    {
        switch (kind)
        {
            case eSHOT_COMPENSATION.APPROACH_1: mApproach1++; break;
            case eSHOT_COMPENSATION.APPROACH_3: mApproach3++; break;
            case eSHOT_COMPENSATION.APPROACH_5: mApproach5++; break;
            case eSHOT_COMPENSATION.APPROACH_7: mApproach7++; break;
            case eSHOT_COMPENSATION.APPROACH_10: mApproach10++; break;
            case eSHOT_COMPENSATION.APPROACH_100: mApproach100++; break;
            case eSHOT_COMPENSATION.PUTT_1: mPutt1++; break;
            case eSHOT_COMPENSATION.PUTT_3: mPutt3++; break;
            case eSHOT_COMPENSATION.PUTT_5: mPutt5++; break;
            case eSHOT_COMPENSATION.PUTT_7: mPutt7++; break;
            case eSHOT_COMPENSATION.PUTT_10: mPutt10++; break;
            case eSHOT_COMPENSATION.PUTT_100: mPutt100++; break;
            case eSHOT_COMPENSATION.SHUTTLE_1: mShuttle1++; break;
            case eSHOT_COMPENSATION.SHUTTLE_2: mShuttle2++; break;
        }
    }

    byte CountOfScore(eSCORE score) => (byte)(mHoleOut && CUtil.GetScore(mShotCount, mPar) == score ? 1 : 0);
}
