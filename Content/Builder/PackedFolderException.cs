namespace Plumefrolic.Content;

/// <summary>Nothing can be packed: the disk is full, or the folder isn't writable.</summary>
public sealed class PackedFolderException(string folder, Exception exception)
    : Exception($"The content can't be packed into {folder}: {exception.Message}", exception);
