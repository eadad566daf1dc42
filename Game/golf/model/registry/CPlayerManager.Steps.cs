namespace Plumefrolic;

/// <content>What all golfers of the room do together, and events that are meant for one of them.</content>
public static partial class CPlayerManager
{
    public static void InitCourse() => ForAll(static player => player.InitCourse());

    public static void InitHole() => ForAll(static player => player.InitHole());

    public static void SetStateAll(PLAYERSTATE state) => ForAll(player => player.SetState(state));

    static void ForAll(Action<CPlayer> act)
    {
        foreach (CPlayer player in RoomPlayers().ToList()) act(player);
    }

    /// <summary>Whether all golfers that play now have their model and their ball.</summary>
    public static bool AreLoaded()
    {
        for (int i = 0; i < Sets.Count; i++)
            if (Sets.GetAt(i).Value.GetActivePlayer()?.IsLoaded() == false) return false;
        return true;
    }

    /// <summary>While the player stops the gauge, only the golfer at the ball moves: nothing else may cost time then.</summary>
    public static void UpdateTime(float deltatime)
    {
        if (CEngine.Instance!.IsGaugeRunState())
        {
            CurPlayerInstance()?.UpdateTime(deltatime);
            return;
        }
        for (int i = 0; i < Sets.Count; i++) Sets.GetAt(i).Value.GetActivePlayer()?.UpdateTime(deltatime);
    }

    public static void LateUpdateTime(float time)
    {
        for (int i = 0; i < Sets.Count; i++)
            if (Sets.GetAt(i).Value.GetActivePlayer() is { } player && (player.m_bMain || player.m_bShow)) player.LateUpdateTime(time);
    }

    /// <summary>Whether another golfer that waits for its turn stands within so many metres.</summary>
    public static bool IsAnyoneBeside(CPlayer golfer, float distance)
    {
        for (int i = 0; i < Sets.Count; i++)
            if (Sets.GetAt(i).Value.GetActivePlayer() is { m_bMain: false } other && !ReferenceEquals(other, golfer)
                && CUtil.GetDistXZ(other.Transform.Position, golfer.Transform.Position) < distance) return true;
        return false;
    }

    /// <summary>An event whose first parameter is a participant's key goes on to that golfer.</summary>
    static void OnEvent(string strID, MessageParam[] param)
    {
        if (param is [{ m_ParamObject: long key }, .. MessageParam[] rest] && GetRoomPlayerByVexaID(key) is { } golfer)
            new MessageHandler(golfer, typeof(CPlayer)).Invoke(strID, rest);
    }
}
