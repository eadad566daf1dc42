using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>Shows testers the start and end of every shot on this hole, coloured by side, and logs them.</summary>
sealed class ShotTracker : Component
{
    const float HeightAboveGround = 0.5f, PoleHeight = 2f, Width = 0.08f;

    static readonly Color OwnColor = new(0f, 0f, 1f), PartnerColor = new(0f, 1f, 1f), RivalColor = new(1f, 0f, 0f),
        OtherRivalColor = new(1f, 0.5f, 0.25f);

    static ShotTracker? openTracker;

    readonly HashSet<ShotRecord> strokes = [];
    byte hole;

    [CheatMenu("Cheat/InGame/Shots", Help = "Shows or hides the shots")]
    static void Toggle()
    {
        if (openTracker != null) openTracker.Object.Destroy();
        else openTracker = new SceneObject("ShotTracker").Add<ShotTracker>();
    }

    protected override void OnFrame()
    {
        if (Terrain.GetHoleIndex() is var currentHole && currentHole != hole)
        {
            hole = currentHole;
            strokes.Clear();
            foreach (LineRenderer line in Object.GetAllInChildren<LineRenderer>()) line.Object.Destroy();
        }
        foreach (NetPlayer player in Room.Players)
        {
            Records records = player.mRoundingRecords.mRecords;
            foreach (ShotRecord stroke in records.ShotRecordsList.Concat(records.HoleRecordsList.OfType<ShotRecord>()))
                if (stroke.mHole == hole && stroke.PreBallPos != CTerrain.INVALID_POSITION && strokes.Add(stroke)) Draw(player, stroke);
        }
    }

    /// <summary>A line from the ball's old place to a pole at its new one.</summary>
    void Draw(NetPlayer player, ShotRecord stroke)
    {
        (Vector3 from, Vector3 to) = (stroke.PreBallPos + Vector3.UnitY * HeightAboveGround,
            stroke.CurBallPos + Vector3.UnitY * HeightAboveGround);
        var owner = new SceneObject($"{player.Name}{stroke.mShotCount}");
        owner.Transform.SetParent(Transform, keepWorld: false);
        LineRenderer line = owner.Add<LineRenderer>();
        line.Points = [from, to, to + Vector3.UnitY * PoleHeight];
        line.StartWidth = line.EndWidth = Width;
        line.StartColor = line.EndColor = GetColor(player);
        Log.Info($"{player.Name}, stroke {stroke.mShotCount}: {stroke.PreBallPos} to {stroke.CurBallPos}"
            + (stroke.mHoleOut ? ", holed out" : ""));
    }

    static Color GetColor(NetPlayer player) => player == Room.m_tMyPlayer ? OwnColor : !IsRival(player) ? PartnerColor
        : player == Room.Players.First(IsRival) ? RivalColor : OtherRivalColor;

    static bool IsRival(NetPlayer player) =>
        player != Room.m_tMyPlayer && Room.GetParty(isMyParty: true)?.IsPartyMember(player.userVexaKey) != true;
}
