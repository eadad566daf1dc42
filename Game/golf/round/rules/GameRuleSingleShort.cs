/*
 * Loads the strokes that a story act counts as already played, and pushes them onto the golfers'
 * records when a hole begins. OnStartGame fills a dictionary by hole and golfer, which OnInitHole
 * then reads, so the table must be parsed before the first hole is set up. Both do their part
 * before calling the base class.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// Stroke play. A story may start it in the middle of a hole; its table says where each ball lies and which strokes were played.
/// </summary>
public class GameRuleSingleShort : GameRuleSingle
{
    /// <summary>The keys of story opponents begin here.</summary>
    const long FirstStoryOpponentKey = -20000;

    readonly Dictionary<byte, Dictionary<long, ShortGameRecord>> mdicShotRecord = [];

    protected override void OnStartGame()
    {
        ParseBinary();
        base.OnStartGame();
    }

    void ParseBinary()
    {
        mdicShotRecord.Clear();
        // Without an act the dictionary stays empty, so OnInitHole finds nothing to push.
        if (Story.mCurAct == Act.NULL.mID) return;
        foreach (LoadShotRecord row in BinaryParser.StartLoadData<LoadShotRecord>("SHORTGAME_TABLE_data"))
        {
            if (row.act != Story.mCurAct) continue;
            if (!mdicShotRecord.TryGetValue(row.hole, out Dictionary<long, ShortGameRecord>? strokes))
                mdicShotRecord[row.hole] = strokes = [];
            if (!strokes.TryAdd(row.hubID, new ShortGameRecord(row)))
                Log.Error($"Act {row.act} begins hole {row.hole} twice for golfer {row.hubID}: the first counts.");
        }
    }

    protected override void OnInitHole(byte holeIndex)
    {
        if (!SingleRoundingSave.Instance.IsContinue && Story.CurActInstance.bShowStory
            && mdicShotRecord.TryGetValue(Terrain.GetHoleIndex(), out Dictionary<long, ShortGameRecord>? strokes))
        {
            foreach ((long id, ShortGameRecord stroke) in strokes)
            {
                // Id 0 is the local player; any other is shifted into the range of opponent keys,
                // so 3 looks up -19997. Rows for golfers who aren't in the room are skipped.
                NetPlayer? player = id == 0 ? Room.m_tMyPlayer : Room.GetPlayerByVexaID(id + FirstStoryOpponentKey);
                if (player is null) continue;
                stroke.InitHole((byte)Terrain.GetParNumber());
                player.mRoundingRecords.mRecords.PushShotRecord(stroke);
            }
        }
        base.OnInitHole(holeIndex);
    }
}
