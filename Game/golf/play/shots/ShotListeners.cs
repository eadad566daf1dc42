namespace Plumefrolic;

/// <summary>Everybody who follows the player's strokes. A new listener adds a line.</summary>
static class ShotListeners
{
    /// <summary>Managers may be made anew between two rounds, so they are asked for each time.</summary>
    static readonly Func<IShotListener>[] All =
    [
        static () => PlayerProfile.Instance,
        static () => CaddieMissionManager.Instance,
        static () => SpecialRules,
        static () => RoundMissions,
        static () => NearPin,
        static () => Story, // what it tells comes before any guide
        static () => Quests,
        static () => InGameTalkMgr.Instance,
        static () => Chat,
        static () => VexaSocialManager.Instance,
        static () => BuiltInContentController.Instance,
    ];

    public static void OnAddress(CPlayer golfer)
    {
        foreach (Func<IShotListener> listener in All) listener().OnAddress(golfer);
    }

    public static void OnStrike(CPlayer golfer)
    {
        foreach (Func<IShotListener> listener in All) listener().OnStrike(golfer);
    }

    public static void OnShot(CPlayer golfer, ShotResult shot)
    {
        foreach (Func<IShotListener> listener in All) listener().OnShot(golfer, shot);
    }

    public static void OnRest(CPlayer golfer, ShotResult shot)
    {
        foreach (Func<IShotListener> listener in All) listener().OnRest(golfer, shot);
    }
}
