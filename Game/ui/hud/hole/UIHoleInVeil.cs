namespace Plumefrolic;

/// <summary>The course grows a little darker while a cup rejoices over a hole-in-one.</summary>
public sealed class UIHoleInVeil : UIGameBase;
