namespace Plumefrolic.Content;

/// <summary>Nothing can be packed: the disk is full, or the folder isn't writable.</summary>
public sealed class PackedFolderException(string folder, Exception fault)
    : Exception($"The content can't be packed into {folder}: {fault.Message}", fault);
