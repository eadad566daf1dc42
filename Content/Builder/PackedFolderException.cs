namespace Plumefrolic.Content;

/// <summary>Nothing can be packed: the disk is full, or the folder belongs to somebody else.</summary>
public sealed class PackedFolderException(string folder, Exception fault)
    : Exception($"The content can't be packed into {folder}: {fault.Message}", fault);
