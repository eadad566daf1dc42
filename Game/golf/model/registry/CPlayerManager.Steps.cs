namespace Plumefrolic;

/// <content>The steps that all golfers of the room take together, and events for a single golfer.</content>
public static partial class CPlayerManager
{
    public static void InitCourse() => ForEachPlayer(static player => player.InitCourse());

    public static void InitHole() => ForEachPlayer(static player => player.InitHole());

    public static void SetStateAll(PLAYERSTATE state) => ForEachPlayer(player => player.SetState(state));

    static void ForEachPlayer(Action<CPlayer> action)
    {
        foreach (CPlayer player in RoomPlayers().ToList()) action(player);
    }

    /// <summary>Whether all active golfers have loaded their model and ball.</summary>
    public static bool AreLoaded()
    {
        for (int i = 0; i < Sets.Count; i++)
            if (Sets.GetAt(i).Value.GetActivePlayer()?.IsLoaded() == false) return false;
        return true;
    }

    /// <summary>While the gauge is running, only the current golfer is updated, so that the player's timing isn't disturbed.</summary>
    public static void UpdateTime(float deltatime)
    {
        if (GameEngine.IsGaugeRunState())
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

    /// <summary>Whether another golfer who waits for its turn stands within this distance in metres.</summary>
    public static bool IsAnyoneNear(CPlayer golfer, float distance)
    {
        for (int i = 0; i < Sets.Count; i++)
            if (Sets.GetAt(i).Value.GetActivePlayer() is { m_bMain: false } other && !ReferenceEquals(other, golfer)
                && CUtil.GetDistXZ(other.Transform.Position, golfer.Transform.Position) < distance) return true;
        return false;
    }

    /// <summary>Forwards an event to the golfer of the participant whose key is the first parameter.</summary>
    static void OnEvent(string strID, MessageParam[] param)
    {
        if (param is [{ m_ParamObject: long key }, .. MessageParam[] rest] && GetRoomPlayerByVexaID(key) is { } golfer)
            new MessageHandler(golfer, typeof(CPlayer)).Invoke(strID, rest);
    }
}
