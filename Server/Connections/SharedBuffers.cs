using System.Buffers;
using Microsoft.AspNetCore.Connections;

namespace Plumefrolic.Server;

/// <summary>
/// The buffers of connections, which are reused. Only some are kept, so that the memory for many players is released when they leave.
/// </summary>
sealed class SharedBuffers : MemoryPool<byte>, IMemoryPoolFactory<byte>
{
    const int DefaultSize = 4096;
    const int MaxSpareBuffers = 64;

    readonly Lock accessLock = new();
    readonly Buffer[] spareBuffers = new Buffer[MaxSpareBuffers];
    int count;

    public override int MaxBufferSize => Array.MaxLength;

    public override IMemoryOwner<byte> Rent(int minBufferSize = -1)
    {
        if (minBufferSize > DefaultSize) return new Buffer(this, minBufferSize);
        lock (accessLock)
            if (count > 0) return spareBuffers[--count];
        return new Buffer(this, DefaultSize);
    }

    void Return(Buffer buffer)
    {
        if (buffer.Memory.Length != DefaultSize) return;
        lock (accessLock)
            if (count < MaxSpareBuffers) spareBuffers[count++] = buffer;
    }

    public MemoryPool<byte> Create(MemoryPoolOptions? options = null) => this;

    protected override void Dispose(bool disposing)
    {
    }

    sealed class Buffer(SharedBuffers pool, int size) : IMemoryOwner<byte>
    {
        public Memory<byte> Memory { get; } = GC.AllocateUninitializedArray<byte>(size);

        public void Dispose() => pool.Return(this);
    }
}
