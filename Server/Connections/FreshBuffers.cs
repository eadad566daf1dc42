using System.Buffers;
using Microsoft.AspNetCore.Connections;

namespace Plumefrolic.Server;

/// <summary>
/// Gives connections new buffers instead of used ones: a pool would keep all that the largest crowd ever needed, long after it has left.
/// </summary>
sealed class FreshBuffers : MemoryPool<byte>, IMemoryPoolFactory<byte>
{
    const int UsualSize = 4096;

    public override int MaxBufferSize => Array.MaxLength;

    public override IMemoryOwner<byte> Rent(int minBufferSize = -1) => new Buffer(Math.Max(minBufferSize, UsualSize));

    public MemoryPool<byte> Create(MemoryPoolOptions? options = null) => this;

    protected override void Dispose(bool disposing)
    {
    }

    sealed class Buffer(int size) : IMemoryOwner<byte>
    {
        public Memory<byte> Memory { get; } = GC.AllocateUninitializedArray<byte>(size);

        public void Dispose()
        {
        }
    }
}
