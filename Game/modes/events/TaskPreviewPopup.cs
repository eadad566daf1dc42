namespace Plumefrolic;

/// <summary>
/// A task before it is played. Its wishes and special rules are the coming round's only if that begins here, however else the player
/// leaves.
/// </summary>
public abstract class TaskPreviewPopup : RoundPreviewPopup
{
    /// <summary>The round has been asked for.</summary>
    protected bool Starts { get; private set; }

    protected override bool IsCalm => SpecialRules.IsCalm;

    protected abstract InGameMissionData? MainMission { get; }

    /// <summary>The main mission may recommend another one.</summary>
    protected override int GetWantedDrive(Hole hole) =>
        MainMission?.recommandedDistance is > 0 and var recommended ? recommended : base.GetWantedDrive(hole);

    /// <param name="refused">It doesn't begin: the player may try again.</param>
    protected void Start(eSINGLE_GAME_MODE mode, Action refused)
    {
        Starts = true;
        Tasks.StartIngame(mode).AskOnce(normalStartButton, () =>
        {
            Starts = false;
            if (this != null) refused();
        });
    }

    /// <summary>A touch beside it is no answer.</summary>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = false;
    }

    public override void OnExit()
    {
        if (!Starts) Tasks.ResetCurrentPlayQuest();
        base.OnExit();
    }
}
