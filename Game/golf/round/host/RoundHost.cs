namespace Plumefrolic;

/// <summary>
/// Who runs the round. The golfers tell it what they do, and its notices say what follows: whose turn it is, and when a hole is over.
/// Online that is the server (<see cref="OnlineHost"/>), else this device (<see cref="LocalHost"/>), and in a match against the
/// computer its <see cref="MatchReferee"/>.
/// </summary>
public abstract class RoundHost
{
    /// <summary>
    /// What strokes and holes have come to, and what they are worth, is said by the host. Else the game finds it out and tells the server
    /// of the whole round at its end.
    /// </summary>
    public virtual bool Judges => false;

    /// <summary>The host remembers the round, and tells a game that comes back how it stands. Else this device keeps it.</summary>
    public virtual bool RemembersRound => false;

    /// <summary>Without its line to the server the round is over here.</summary>
    public virtual bool NeedsLine => false;

    /// <summary>Every frame.</summary>
    public virtual void Update() { }

    /// <summary>The connection to the server is gone.</summary>
    public abstract void LineBroken(SESSION_TYPE type);

    /// <summary>A round begins: brings its players together and announces the first hole.</summary>
    public virtual void OpenRound(GameRuleBase rule) { }

    /// <summary>Puts all golfers where their balls lie on the hole that begins.</summary>
    public abstract void PlaceGolfers();

    /// <summary>The hole is ready, and nobody has struck on it since.</summary>
    public virtual void BeginHole() { }

    /// <summary>The golfer stands on the hole, which may start.</summary>
    public abstract void HoleLoaded(CPlayer golfer);

    /// <summary>Everybody has loaded the hole, and the golfer's first turn there begins.</summary>
    public virtual void HoleOpened(CPlayer golfer) { }

    /// <summary>The golfer aims at his first ball of the hole.</summary>
    public abstract void TeedOff(CPlayer golfer);

    /// <summary>The player has done something that the others see: he aims, or calls a skill.</summary>
    public virtual void Acted(sGAME_REQ_GAME_CONTROL_PLAY action) { }

    /// <summary>The player has used something up.</summary>
    /// <param name="item">What is left of it then.</param>
    public abstract void ItemUsed(SPEND_ITEM item);

    /// <summary>The ball has left the club.</summary>
    public abstract void ShotStruck(CPlayer golfer, SHOT_INFO1 shot);

    /// <summary>It is known where the ball will come to rest, while it is still seen to fly.</summary>
    public abstract void ShotReckoned(CPlayer golfer, SHOT_INFO_EX shot);

    /// <summary>The ball comes by a skill's box.</summary>
    public virtual void SkillFound(SKILL skill) { }

    /// <summary>The ball comes by an item's box.</summary>
    public virtual void BoxFound() { }

    /// <summary>Completes what a shot has come to.</summary>
    public abstract ShotResult Settle(CPlayer golfer, ShotResult shot);

    /// <summary>The ball of a golfer whom the player doesn't see has come to rest.</summary>
    public virtual void RestedUnseen(CPlayer golfer) { }

    /// <summary>The ball has been seen to come to rest, or to drop.</summary>
    public abstract void ShotSeen(CPlayer golfer);

    /// <summary>Whether the golfer is doing something that ends with his time.</summary>
    public virtual bool MayEndTurn(CPlayer golfer) => golfer is { PlayerState: PLAYERSTATE.PS_AIM, IsStruck: false };

    /// <summary>The gauge has run out and back without a press.</summary>
    public virtual void GaugeMissed(CPlayer golfer) { }

    /// <summary>The turn's time is up, and the ball lies where it lay.</summary>
    public abstract void TimeOver(CPlayer golfer);

    /// <summary>That has been written down as a stroke.</summary>
    public abstract void StrokeLost(CPlayer golfer);

    /// <summary>A round that was cut off goes on with the golfer's next stroke.</summary>
    public virtual void GoOn(CPlayer golfer) => golfer.BeginNextTurn();

    /// <summary>The player leaves the round before its end.</summary>
    public abstract void Leave();

    /// <summary>The hole is decided, whatever balls still fly.</summary>
    public abstract void CloseHole();

    /// <summary>The result of a hole has been seen, where several play.</summary>
    public virtual void HoleResultSeen() { }

    /// <summary>Whether this device finds out what becomes of a rival's shots.</summary>
    public virtual bool PlaysFor(CPlayer golfer) => false;

    /// <summary>The player has had enough of the match.</summary>
    public virtual bool IsSingleMatchGiveUp => false;

    /// <summary>Both sides of a match strike by turns.</summary>
    public virtual bool IsSingleMatchTurnMode => true;

    /// <summary>Whether a recorded rival strikes when it did in the recording, whatever the player does meanwhile.</summary>
    public virtual bool LetsOthersPlayOn => true;
}
