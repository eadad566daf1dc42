namespace Plumefrolic;

/// <summary>A flat mesh in the user interface.</summary>
public sealed class UIMeshRenderer : MeshImage;
