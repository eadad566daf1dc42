using System.Linq.Expressions;
using System.Reflection;

namespace NetMessage;

/// <summary>
/// Reads and writes a record's fields in the order of their declaration, starting with those of the base class. The functions for reading
/// and writing are compiled when they are first needed, because many lists of records stay empty.
/// </summary>
sealed class RecordCodec<T> : Codec<T>
{
    delegate void Writing(T record, WireWriter writer);

    delegate void Reading(T record, ref WireReader reader);

    static readonly ParameterExpression Record = Expression.Parameter(typeof(T));
    static readonly ParameterExpression Writer = Expression.Parameter(typeof(WireWriter));
    static readonly ParameterExpression Reader = Expression.Parameter(typeof(WireReader).MakeByRefType());

    Writing? write;
    Reading? read;

    public override void Write(T value, WireWriter writer) =>
        (write ??= Expression.Lambda<Writing>(ForEachField(WriteField), Record, Writer).Compile())(value, writer);

    public override T Read(T value, ref WireReader reader)
    {
        read ??= Expression.Lambda<Reading>(ForEachField(ReadField), Record, Reader).Compile();
        read(value, ref reader);
        return value;
    }

    static BlockExpression ForEachField(Func<MemberExpression, Expression> step) =>
        Expression.Block(typeof(void), Fields(typeof(T)).Select(field => step(Expression.Field(Record, field))));

    static IEnumerable<FieldInfo> Fields(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        IEnumerable<FieldInfo> own = type.GetFields(Own).OrderBy(field => field.MetadataToken);
        return type.BaseType is { } parent ? Fields(parent).Concat(own) : own;
    }

    static Expression WriteField(MemberExpression field)
    {
        if (Codecs.IsNumber(field.Type)) return Expression.Call(Writer, nameof(WireWriter.Write), [field.Type], field);
        if (Codecs.IsNumberArray(field.Type, out Type? number))
            return Expression.Call(Writer, nameof(WireWriter.WriteArray), [number], field);
        return Expression.Call(CodecOf(field), nameof(Write), null, field, Writer);
    }

    static Expression ReadField(MemberExpression field)
    {
        if (Codecs.IsNumber(field.Type))
            return Expression.Assign(field, Expression.Call(Reader, nameof(WireReader.Read), [field.Type]));
        if (Codecs.IsNumberArray(field.Type, out Type? number))
            return Expression.Call(Reader, nameof(WireReader.ReadArray), [number], field);
        return Expression.Assign(field, Expression.Call(CodecOf(field), nameof(Read), null, field, Reader));
    }

    static ConstantExpression CodecOf(MemberExpression field) => Expression.Constant(Codecs.Of(field.Type));
}
