namespace Plumefrolic;

/// <summary>
/// Runs the round. The golfers report to it, and its notices decide what follows: whose turn it is, and when a hole is over. Online, the
/// server is the host (<see cref="OnlineHost"/>), otherwise this device (<see cref="LocalHost"/>), or the <see cref="MatchReferee"/> in a
/// match against the computer.
/// </summary>
public abstract class RoundHost
{
    /// <summary>
    /// Whether the host judges strokes and holes and awards the points. Otherwise the game does, and reports the whole round to the server
    /// at its end.
    /// </summary>
    public virtual bool Judges => false;

    /// <summary>Whether the host stores the round and restores it for a player who returns. Otherwise this device does.</summary>
    public virtual bool RemembersRound => false;

    /// <summary>Whether the round ends here if the connection to the server is lost.</summary>
    public virtual bool NeedsConnection => false;

    /// <summary>Called every frame.</summary>
    public virtual void Update() { }

    /// <summary>Called when the connection to the server is lost.</summary>
    public abstract void OnConnectionLost(SESSION_TYPE type);

    /// <summary>Starts a round: brings its players together and announces the first hole.</summary>
    public virtual void OpenRound(GameRuleBase rule) { }

    /// <summary>Places all golfers at their balls on a new hole.</summary>
    public abstract void PlaceGolfers();

    /// <summary>Called when the hole is ready, before the next stroke.</summary>
    public virtual void BeginHole() { }

    /// <summary>Called when the golfer is ready for the hole, which can then start.</summary>
    public abstract void OnHoleLoaded(CPlayer golfer);

    /// <summary>Called when everybody has loaded the hole, at the start of the golfer's first turn there.</summary>
    public virtual void OnHoleOpened(CPlayer golfer) { }

    /// <summary>Called when the golfer starts to aim the first stroke of the hole.</summary>
    public abstract void OnTeedOff(CPlayer golfer);

    /// <summary>Called when the player does something that the others see, such as aiming or choosing a skill.</summary>
    public virtual void OnAction(sGAME_REQ_GAME_CONTROL_PLAY action) { }

    /// <summary>Called when the player has used an item.</summary>
    /// <param name="item">The item with its remaining count.</param>
    public abstract void OnItemUsed(SPEND_ITEM item);

    /// <summary>Called when the ball has left the club.</summary>
    public abstract void OnShotStruck(CPlayer golfer, SHOT_INFO1 shot);

    /// <summary>Called when the ball's final position has been computed, while it is still visibly flying.</summary>
    public abstract void OnShotComputed(CPlayer golfer, SHOT_INFO_EX shot);

    /// <summary>Called when the ball has found a skill box.</summary>
    public virtual void OnSkillFound(SKILL skill) { }

    /// <summary>Called when the ball has found an item box.</summary>
    public virtual void OnBoxFound() { }

    /// <summary>Completes the result of a shot.</summary>
    public abstract ShotResult CompleteResult(CPlayer golfer, ShotResult shot);

    /// <summary>Called when the ball of a golfer who isn't shown has stopped.</summary>
    public virtual void OnHiddenBallStopped(CPlayer golfer) { }

    /// <summary>Called when the ball has visibly stopped or dropped.</summary>
    public abstract void OnShotShown(CPlayer golfer);

    /// <summary>Whether the golfer loses the turn now if time runs out.</summary>
    public virtual bool CanEndTurn(CPlayer golfer) => golfer is { PlayerState: PLAYERSTATE.PS_AIM, IsStruck: false };

    /// <summary>Called when the gauge's cursor has gone back and forth without a press.</summary>
    public virtual void OnGaugeMissed(CPlayer golfer) { }

    /// <summary>Called when the turn's time is up. The ball stays where it was.</summary>
    public abstract void OnTimeOver(CPlayer golfer);

    /// <summary>Called when the lost stroke has been recorded.</summary>
    public abstract void OnStrokeLost(CPlayer golfer);

    /// <summary>Continues an interrupted round with the golfer's next stroke.</summary>
    public virtual void ContinueRound(CPlayer golfer) => golfer.BeginNextTurn();

    /// <summary>Called when the player leaves the round before its end.</summary>
    public abstract void Leave();

    /// <summary>Ends a decided hole, even if balls are still moving.</summary>
    public abstract void CloseHole();

    /// <summary>Called when the result of a hole with several players has been shown.</summary>
    public virtual void OnHoleResultShown() { }

    /// <summary>Whether this device computes a rival's shots.</summary>
    public virtual bool ComputesShotsOf(CPlayer golfer) => false;

    /// <summary>Whether the player has given up the match.</summary>
    public virtual bool IsSingleMatchGiveUp => false;

    /// <summary>Whether both sides of a match take turns.</summary>
    public virtual bool IsSingleMatchTurnMode => true;

    /// <summary>Whether a recorded rival keeps the timing of the recording, whatever the player does.</summary>
    public virtual bool LetsRivalPlayIndependently => true;
}
