namespace Plumefrolic;

/// <summary>A place in the album; without a photo it waits for one.</summary>
public sealed record AlbumSlot(UIAlbum Album, AlbumPhoto? Photo);
