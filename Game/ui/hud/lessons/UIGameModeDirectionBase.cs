namespace Plumefrolic;

/// <summary>A banner with which a kind of game begins and ends.</summary>
public abstract class UIGameModeDirectionBase : UIGameBase;
