namespace Plumefrolic;

/// <summary>A photo in an open album.</summary>
public sealed record AlbumSlot(UIAlbum Album, AlbumPhoto Photo);
