namespace Plumefrolic;

/// <summary>All listeners for the player's strokes. A new one needs a line here.</summary>
static class ShotListeners
{
    /// <summary>Read again each time, because managers may be recreated between two rounds.</summary>
    static readonly Func<IShotListener>[] All =
    [
        static () => PlayerProfile.Instance,
        static () => CaddieMissionManager.Instance,
        static () => SpecialRules,
        static () => RoundMissions,
        static () => NearPin,
        static () => Story, // the story speaks before all guides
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
