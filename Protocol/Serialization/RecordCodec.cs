using System.Linq.Expressions;
using System.Reflection;

namespace NetMessage;

/// <summary>Writes a record's fields in the order in which they are declared, those of its base first.</summary>
sealed class RecordCodec<T> : Codec<T>
{
    readonly Field[] fields = [.. Fields(typeof(T)).Select(Field.Of)];

    static IEnumerable<FieldInfo> Fields(Type type)
    {
        if (type.BaseType is { } parent && parent != typeof(object))
            foreach (FieldInfo field in Fields(parent)) yield return field;
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        foreach (FieldInfo field in type.GetFields(Own).OrderBy(field => field.MetadataToken)) yield return field;
    }

    public override void Write(T value, WireWriter writer)
    {
        foreach (Field field in fields) field.Write(value, writer);
    }

    public override T Read(T value, ref WireReader reader)
    {
        foreach (Field field in fields) field.Read(value, ref reader);
        return value;
    }

    abstract class Field
    {
        public abstract void Write(T owner, WireWriter writer);

        public abstract void Read(T owner, ref WireReader reader);

        public static Field Of(FieldInfo field) =>
            (Field)Activator.CreateInstance(typeof(Field<>).MakeGenericType(typeof(T), field.FieldType), field)!;
    }

    sealed class Field<TValue> : Field
    {
        // A record may hold itself, so the codec is looked up when it is first needed.
        readonly Lazy<Codec<TValue>> codec = new(Codecs.Of<TValue>);
        readonly Func<T, TValue> get;
        readonly Action<T, TValue> set;

        public Field(FieldInfo field)
        {
            ParameterExpression owner = Expression.Parameter(typeof(T)), value = Expression.Parameter(typeof(TValue));
            MemberExpression place = Expression.Field(owner, field);
            get = Expression.Lambda<Func<T, TValue>>(place, owner).Compile();
            set = Expression.Lambda<Action<T, TValue>>(Expression.Assign(place, value), owner, value).Compile();
        }

        public override void Write(T owner, WireWriter writer) => codec.Value.Write(get(owner), writer);

        public override void Read(T owner, ref WireReader reader) => set(owner, codec.Value.Read(get(owner), ref reader));
    }
}
