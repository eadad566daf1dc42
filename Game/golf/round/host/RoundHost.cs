namespace Plumefrolic;

/// <summary>
/// Who runs the round. The golfers tell it what they do, and its notices say what follows: whose turn it is, and when a hole is over. Online that is
/// the server (<see cref="OnlineHost"/>), else this device (<see cref="LocalHost"/>), and in a match against the computer its <see cref="MatchReferee"/>.
/// </summary>
public abstract class RoundHost
{
    /// <summary>A round begins: brings its players together and announces the first hole.</summary>
    public virtual void OpenRound(GameRuleBase rule) { }

    /// <summary>Puts all golfers where their balls lie on the hole that begins.</summary>
    public abstract void PlaceGolfers();

    /// <summary>The hole is ready, and nobody has struck on it since.</summary>
    public virtual void BeginHole() { }

    /// <summary>The golfer stands on the hole, which may start.</summary>
    public abstract void HoleLoaded(CPlayer golfer);

    /// <summary>The ball has left the club.</summary>
    public abstract void ShotStruck(CPlayer golfer, SHOT_INFO1 shot);

    /// <summary>It is known where the ball will come to rest, while it is still seen to fly.</summary>
    public abstract void ShotReckoned(CPlayer golfer, SHOT_INFO_EX shot);

    /// <summary>The ball has been seen to come to rest, or to drop.</summary>
    public abstract void ShotSeen(CPlayer golfer);

    /// <summary>The turn's time is up, and the ball lies where it lay.</summary>
    public abstract void TimeOver(CPlayer golfer);

    /// <summary>That has been written down as a stroke.</summary>
    public abstract void StrokeLost(CPlayer golfer);

    /// <summary>A round that was cut off goes on with the golfer's next stroke.</summary>
    public virtual void GoOn(CPlayer golfer) => golfer.BeginNextTurn();

    /// <summary>The result of a hole has been seen, where several play.</summary>
    public virtual void HoleResultSeen() { }

    /// <summary>Both sides of a match strike by turns.</summary>
    public virtual bool IsSingleMatchTurnMode => true;

    /// <summary>Whether a recorded opponent strikes when he once did, whatever the player does meanwhile.</summary>
    public virtual bool LetsOthersPlayOn => true;
}
